#pragma once
#include "core/Time.h"
#include "game/app/saves/LongPast.h"
#include "game/events/levelUp/cycle/LevelUpConfig.h"

namespace game {

/// How far the player is with the chest. The numbers are those of older saves, which had more of them.
struct LevelUpData {
    enum State {
        NONE = -1,
        NORMAL = 0,         // a new chest may come
        CHEST = 2,          // it stands on the map
        CHEST_REACHED = 3,  // and flies away when the player has seen that
        KEY_TO_FIND = 5,    // he is to be told of the key
        KEY = 7,            // it lies on the map
        KEY_REACHED = 8,
        TO_BE_OPENED = 10,
        KEY_LOST = 15,     // another one will come
        WAITING = 16,      // for the next chest
        LOSS_TO_TELL = 18  // the key's time is over
    };
    static constexpr int NO_LEVEL = 2147483647;

    int chestState = NONE;
    int levelStartNum = NO_LEVEL;  // done when the chest came
    int keyLevel = 0;              // done when its key came
    Date chestOpenTime = LONG_PAST, keyShowTime = LONG_PAST, keyStartRestoreTime = LONG_PAST;
    int userSegment = -1;
    Date userSegmentDate = LONG_PAST;
    std::string userSegmentRecordId;
    int prizeSetId = 0;  // of the next chest

    static constexpr auto fields =
        record<&LevelUpData::chestState, &LevelUpData::levelStartNum, &LevelUpData::keyLevel,
               &LevelUpData::chestOpenTime, &LevelUpData::keyShowTime, &LevelUpData::keyStartRestoreTime,
               &LevelUpData::userSegment, &LevelUpData::userSegmentDate, &LevelUpData::userSegmentRecordId,
               &LevelUpData::prizeSetId>();

    /// Older saves have a state for each movie. And a moment that lies ahead was noted by a clock that went
    /// wrong: it counts as now.
    void correct(Date now);
};

/// The rules of the chest: it stands two levels ahead; behind it lies a key that must be reached in time.
struct LevelUpCycle {
    const LevelUpConfig& config;
    LevelUpData& player;

    /// -1 for what would lie behind the last level.
    int getChestLevelNumber() const;
    int getKeyLevelNumber() const;
    Span getTimeForKeyEnd(Date now) const;

    void startAt(int maxDoneLevel);
    /// A level has been won, or was won elsewhere.
    void reach(int level, Date when);
    /// The player sees the map, and what he has reached goes from there.
    void arrive();
    /// He was told of the key, or that it is lost.
    void startKey(Date now);
    void loseKey(Date now);
    void open(Date now);
    /// What only takes time.
    void wait(int maxDoneLevel, Date now);
};

}  // namespace game
