#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/common/OfferPictures.h"
#include "game/events/storySale/StorySaleEventData.h"

namespace game {

/// A pack of the sale. What is in it says the table of products.
struct StoryPack {
    int number = 0;        // from 1
    std::string product;   // "" of the free one
    int discount = 0;      // percent
    bool isOwned = false;  // already
};

/// Three packs, one of them free, for some days. It goes by the device's clock.
class StorySaleEventManager : public Object, public IEventsManager {
public:
    static StorySaleEventManager* getInstance() { return singleton<StorySaleEventManager>(); }

    /// Nothing may be asked of it before a configuration has come.
    StorySaleEventData sale() const;
    std::vector<StoryPack> packs() const;
    bool areAllOwned() const;
    /// It runs, and the player has come far enough.
    bool isOffered() const;

    bool isNewSession = true;  // the map may show it again today
    bool canShowDialogAtLevelPack() const;
    bool canShowDialogAtDefeat() const;
    /// From the first time on, the prices are those for payers, or not.
    void onShown();

    void takeFreePack();
    void processPackPurchased(std::string_view product);
    EventSender<> packsChanged{this};

    // Nothing is in them before the bundle is there.
    ResourceLoadLibrary iconSet() const { return _pictures->set("icon"); }
    ResourceLoadLibrary bookSet() const { return _pictures->set("ui"); }
    ResourceLoadLibrary shortSet() const { return _pictures->set("short"); }

private:
    bool isReady() const override;
    void refreshEventData() override;
    const StorySaleEventData* chosen() const;
    void beginIteration();
    bool isNextDay() const;
    void own(bool& pack);

    KeptConfig<StorySaleEventData> _withImages, _short;
    std::optional<StorySaleEventData> _current;
    const Ref<OfferPictures> _pictures =
        make<OfferPictures>("story_sale", std::vector<std::string_view>{"ui", "short", "icon"});
};

}  // namespace game
