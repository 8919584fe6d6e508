#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/storySale/StorySaleEventData.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class EventBundle;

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
    ResourceLoadLibrary iconSet() const { return bundledSet("_icon"); }
    ResourceLoadLibrary bookSet() const { return bundledSet("_ui"); }
    ResourceLoadLibrary shortSet() const { return bundledSet("_short"); }

private:
    bool isReady() const override;
    void refreshEventData() override;
    const StorySaleEventData* chosen() const;
    void beginIteration();
    void fetchBundle();
    void onBundleChanged();
    bool isNextDay() const;
    void own(bool& pack);
    ResourceLoadLibrary bundledSet(std::string_view part) const;

    KeptConfig<StorySaleEventData> _withImages, _short;
    std::optional<StorySaleEventData> _current;
    Ref<EventBundle> _bundle;
    std::string _bundleName;
};

}  // namespace game
