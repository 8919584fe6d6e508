#pragma once
#include "core/EventSender.h"
#include "core/Hold.h"
#include "game/app/saves/SavedSlice.h"
#include "game/calendar/EventFacts.h"
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/collection/album/AlbumCalendar.h"
#include "game/events/collection/album/CollectionDrops.h"
#include "game/events/collection/album/CollectionLogger.h"

namespace game {

class CollectionExchange;

/// The album of treasures, which hide in the presents of the whole game. This keeps the one that is on, and
/// goes with the calendar. The rules lie in album/, what it gives in rewards/.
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
    const CollectionFeatureConfig* config() const { return _calendar.album(); }
    const CollectionRewardConfig* rewardConfig() const { return _rewards ? &*_rewards : nullptr; }
    std::string eventName() const { return config() ? config()->name : ""; }
    /// Its name in the logs.
    std::string location() const;
    /// The album that was replaced in this run of the program, until it is said farewell.
    std::optional<CollectionUserData> lastIterationUserData;
    /// It is over, or another has begun: whatever shows it closes.
    EventSender<> albumClosed{this};
    /// The album shows something else now.
    EventSender<> pagesChanged{this};
    /// Held while any of its rewards is shown.
    Lock presentations;

    // Items that are given.

    /// While it can't take any, candies come in their place.
    bool canGiveItems();
    void addRewardPortions(int amount);
    void rewardUserWithUniqItem(int amount);
    void rewardUserWithTutorialItem();
    /// Those that the logs haven't been told, oldest first.
    std::vector<DroppedItem> logItemsCache;
    /// The next of them, which came from there.
    std::optional<EventFacts::Treasure> tellNextItem(std::string_view location);

    /// The pages turn to gold, when the simple album is done and there is time for another.
    bool tryStartGrandCollection();

    CollectionExchange* exchange() const { return _exchange; }
    /// For two people on one device.
    Value putAway() const;
    void takeOut(const Value& kept);

private:
    bool isReady() const override;
    void refreshEventData() override;
    void takeConfigs();
    void beginAlbum();
    void onAlbumOver();
    void give(const CollectionDrop& drop);

    void write() override;
    void read() override;
    void readOldQueue();
    void clear() override;

    // As they are saved. What nobody has changed stays as it was found.
    Value collectionFeatureConfig, collectionRewardConfig, collectionUserData;
    std::vector<Value> collectionSets, collectedItems, collectionSeenSets;

    CollectionAlbum _album;
    bool _isChanged = false;
    AlbumCalendar _calendar;
    KeptConfig<CollectionRewardConfig> _rewards;
    Ref<CollectionExchange> _exchange;
};

}  // namespace game
