#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/events/common/LivesRules.h"
#include "game/kit/tools/Clocks.h"

namespace game {

/// How far the player is in a place. It counts for one week: when the place comes back, it is a fresh one.
struct OneLocationSavableData : LivesRecord {
    static constexpr int MAX_LEVELS_COUNT = 5, MOST_LIVES = 3, GIFT_LEVEL_INDEX = 4, NEVER = -1;

    /// By the index of its level.
    struct ReceivedGift {
        int levelNum = 0, iteration = 0;

        static constexpr auto fields = record<&ReceivedGift::levelNum, &ReceivedGift::iteration>();
    };

    std::string name;  // the place's code
    int maxDoneLevel = 0;
    bool wasWelcomeDialog = false;
    Date lastShowWelcomeDate = deviceTime();
    int skippedLevel = NEVER;
    int last_week_iteration = 0;
    std::vector<ReceivedGift> receivedGiftList;
    Value giftConfig;  // what the last level was promised to bring

    static constexpr auto fields =
        record<&OneLocationSavableData::name, &OneLocationSavableData::maxDoneLevel,
               &OneLocationSavableData::wasWelcomeDialog, &OneLocationSavableData::lastShowWelcomeDate,
               &OneLocationSavableData::skippedLevel, &OneLocationSavableData::last_week_iteration,
               &LivesRecord::lives, &LivesRecord::reservedLives,
               Named<"timeLeft", &LivesRecord::restoringSince>, &OneLocationSavableData::receivedGiftList,
               &OneLocationSavableData::giftConfig>();

    OneLocationSavableData() { lives = MOST_LIVES; }

    bool isDone() const { return maxDoneLevel >= MAX_LEVELS_COUNT; }
    /// The next one to be played, or 0.
    int nextLevel() const { return isDone() ? 0 : maxDoneLevel + 1; }
    void raise(int level) { maxDoneLevel = std::min(std::max(maxDoneLevel, level), MAX_LEVELS_COUNT); }

    bool isGiftOwed() const;
    void takeGift() { receivedGiftList = {{GIFT_LEVEL_INDEX, last_week_iteration}}; }
};

/// What is saved of the journey.
class LocationsSavableData : public SavedSlice<LocationsSavableData> {
public:
    LocationsSavableData() : SavedSlice({field<&LocationsSavableData::travelData>()}) {}
    static LocationsSavableData* getInstance() { return singleton<LocationsSavableData>(); }

    std::vector<OneLocationSavableData>& all() { return travelData.locations; }
    /// Of several with that code, the last; nothing without one.
    OneLocationSavableData* find(std::string_view code);
    OneLocationSavableData& findOrAdd(std::string_view code);

    /// One without a name is nobody's.
    void read() override;

private:
    struct List {
        std::vector<OneLocationSavableData> locations;

        static constexpr auto fields = record<&List::locations>();
    };
    List travelData;
};

}  // namespace game
