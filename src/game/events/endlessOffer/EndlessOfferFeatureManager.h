#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/common/OfferPictures.h"
#include "game/events/endlessOffer/chain/EndlessOfferChain.h"

namespace game {

class BoostersModel;
struct PurchaseRequest;

/// What a step has brought. All of it is the player's already.
struct EndlessOfferItemPurchaseVO {
    Ref<BoostersModel> reward, boxReward;           // nothing where there was none
    std::optional<EndlessOfferItemData> step = {};  // that the chain has moved on by
};

/// The machine of presents: a chain of steps, free and paid, of which the next one can be taken. A paid one
/// is given whenever the store tells of it, also without a dialog or a configuration.
class EndlessOfferFeatureManager : public SavedSlice<EndlessOfferFeatureManager>, public IEventsManager {
public:
    EndlessOfferFeatureManager();
    static EndlessOfferFeatureManager* getInstance() { return singleton<EndlessOfferFeatureManager>(); }

    /// It runs, and the player has come far enough.
    bool isOffered() const;
    /// Of the run, by the device's clock.
    Date getEndDate() const;
    /// Nothing may be asked of it before a configuration has come.
    EndlessOfferChain chain() { return {*_config, endlessOfferUserData}; }
    const EndlessOfferConfig& config() const { return *_config; }

    /// Only the first step of the chain; others do nothing. A free one is given at once, a paid one when the
    /// store says so.
    void purchaseOffer(const EndlessOfferItemData& step);
    EventSender<EndlessOfferItemPurchaseVO> itemPurchased{this};
    /// Another configuration holds, and perhaps another run has begun.
    EventSender<> chainChanged{this};

    // For the store.

    /// The step that is sold as this product now. The request keeps it.
    Value contents(std::string_view product);
    bool onItemPurchased(const PurchaseRequest& purchase);

    bool canAutoOpenDialog() const;
    void onAutoOpened();

    // Nothing is in them before the bundle is there.
    ResourceLoadLibrary iconSet() const { return _pictures->set("icon"); }
    ResourceLoadLibrary uiSet() const { return _pictures->set("ui"); }

    void cheatResetUserData();

    void write() override;
    void read() override;
    void clear() override;

    Value endlessOfferConfig;
    EndlessOfferUserData endlessOfferUserData;

private:
    static constexpr std::string_view USER_DATA = "endlessOfferUserData";

    bool isReady() const override;
    void refreshEventData() override;
    void countDown();
    void leaveMap();

    bool isNext(const EndlessOfferItemData& step);
    void give(const EndlessOfferItemData& step, bool isNextStep);
    Ref<BoostersModel> open(const EndlessOfferExtraBonusData& box, int stage);
    std::string location() const;

    Value _savedUserData;  // an old save may hold anything, and keeps it until the player takes a step
    KeptConfig<EndlessOfferConfig> _config;
    const Ref<OfferPictures> _pictures =
        make<OfferPictures>("endless_offer", std::vector<std::string_view>{"ui", "icon"});
    bool _newGameSession = true;
};

}  // namespace game
