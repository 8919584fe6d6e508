#pragma once
#include <map>

#include "game/app/saves/SavedSlice.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/calendar/TickTimer.h"
#include "game/events/collection/album/CollectionDrops.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

namespace game {

class BoostersModel;
class CollectionExchange;
class EventBundle;

/// The album of treasures, which hide in the presents of the whole game. This keeps the one that runs, and
/// gives what it brings: goods and marks always in one save, before anything is shown. The rules lie in
/// album/.
class CollectionFeatureManager : public SavedSlice<CollectionFeatureManager>, public IEventsManager {
public:
    CollectionFeatureManager();
    static CollectionFeatureManager* getInstance() { return singleton<CollectionFeatureManager>(); }

    /// Whoever changes it calls `save`.
    CollectionAlbum& album() { return _album; }
    CollectionUserData& userData() { return _album.record; }
    void save();

    // The calendar. It stays ready long after the end, for what is still to be told then.

    /// It runs, and the player takes part.
    bool eventAvailable() const;
    bool availableByEndDate() const;
    /// For countdowns: by the device's clock.
    Date endDate() const;
    /// Whether the server has told the time, so that the end is no mistake of the device's clock.
    static bool isTimeKnown();
    /// The album that was replaced in this run of the program, until it is said farewell.
    std::optional<CollectionUserData> lastIterationUserData;
    /// It is over, or another has begun: whatever shows it closes.
    EventSender<> albumClosed{this};
    /// The album shows something else now.
    EventSender<> pagesChanged{this};

    const CollectionFeatureConfig* config() const { return _config ? &*_config : nullptr; }
    const CollectionRewardConfig* rewardConfig() const { return _rewards ? &*_rewards : nullptr; }
    std::string eventName() const { return _config ? _config->name : ""; }
    /// Its name in the logs.
    std::string location() const;
    /// Whether the player could buy a chest, and doesn't know yet.
    bool checkAvailableDuplicatesTutorial() const;

    // Items that are given.

    /// While it can't take any, candies come in their place.
    bool canGiveItems();
    void addRewardPortions(int amount);
    void rewardUserWithUniqItem(int amount);
    void rewardUserWithTutorialItem();
    std::vector<SetItem> takePendingReward();
    void saveSeenItems(std::string_view setId);

    // What the album brings. Each is given once, and in the same save; nothing when it isn't due, or when
    // there is nothing to give. It is still to be shown.

    Ref<BoostersModel> welcome();
    Ref<BoostersModel> buyChest(size_t index);
    struct PaidSet {
        bool isPaid = false;
        Ref<BoostersModel> gift = {};  // some have none that the game knows
    };
    PaidSet paySet(std::string_view setId);
    bool canPayMainPrize() const;
    Ref<BoostersModel> payMainPrize();
    bool tryStartGrandCollection();

    /// Held while any of it is shown.
    Lock presentations;

    // Its art. The sets are empty until the whole bundle lies on the device.

    bool isResourcesReady() { return !uiSet().atlasPath.empty(); }
    EventBundle* bundleOf(const std::string& name);
    ResourceLoadLibrary uiSet() { return uiSetOf(eventName()); }
    ResourceLoadLibrary uiSetOf(const std::string& name) { return bundledSet(name, "ui", "ui"); }
    /// A page's ground and its items.
    ResourceLoadLibrary pageSet(int order) { return bundledSet(eventName(), "pages", join("page_", order)); }
    /// All of them, a little coarse.
    ResourceLoadLibrary itemsSet() { return bundledSet(eventName(), "sets", "sets"); }
    /// What shows them over any screen.
    ResourceLoadLibrary giftsSet() { return bundledSet(eventName(), "gifts", "gifts"); }
    ResourceLoadLibrary chestSet();
    static ResourceLoadLibrary marksSet();  // comes with the game

    // Logs and the server.

    /// What has just been dropped, oldest first, until the logs have been told.
    struct DroppedItem {
        int order = 0, setOrder = 0, rarity = 0;
        int amount = 0;  // how often the player has it now
        std::string id = {};
    };
    std::vector<DroppedItem> logItemsCache;
    void logCollectionEvent(const DroppedItem& item, std::string_view location);

    void merge(const Value& player, Value& update);
    /// For two people on one device.
    Value putAway() const;
    void takeOut(const Value& kept);
    CollectionExchange* exchange() const { return _exchange; }
    /// The server has told the pages.
    void onSetsTaken(bool areFirst);

    void write() override;
    void read() override;
    void clear() override;

    // As they are saved. What nobody has changed stays as it was found.
    Value collectionFeatureConfig, collectionRewardConfig, collectionUserData;
    std::vector<Value> collectionSets, collectedItems, collectionSeenSets;

private:
    bool isReady() const override;
    void refreshEventData() override;
    void takeConfigs();
    void chooseConfig();
    void beginAlbum();
    void payDebts();
    void restartCountdown();
    void onCountdownOver();
    static void showOnMap();

    void give(const CollectionDrop& drop);
    ResourceLoadLibrary bundledSet(const std::string& name, std::string_view folder, std::string_view part);
    void onBundleChanged(Object* bundle);

    CollectionAlbum _album;
    struct Offered {
        Value source;
        CollectionFeatureConfig config;
    };
    Value _delivered;               // the last list of albums
    std::vector<Offered> _offered;  // those of them that make sense
    std::optional<CollectionFeatureConfig> _config;
    KeptConfig<CollectionRewardConfig> _rewards;
    Ref<CollectionExchange> _exchange;
    std::map<std::string, Ref<EventBundle>> _bundles;
    Ref<TickTimer> _countdown;
    std::vector<Object*> _completeBundles;  // whose arrival the map knows of
    bool _isChanged = false, _wasRunning = false;
};

}  // namespace game
