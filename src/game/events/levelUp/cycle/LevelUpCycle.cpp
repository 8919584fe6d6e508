/*
 * Moves the chest and its key from state to state; the caller brings the time and the levels, so
 * no clock is read here. The usual way is CHEST, CHEST_REACHED, KEY_TO_FIND, KEY, KEY_REACHED,
 * TO_BE_OPENED, WAITING and NORMAL. A key that runs out goes through LOSS_TO_TELL and KEY_LOST
 * back to KEY_TO_FIND. Only reach, arrive and wait look at the state before they change it; the
 * other steps must be called at the right moment.
 */
#include "game/events/levelUp/cycle/LevelUpCycle.h"

#include "game/app/Config.h"

namespace game {

namespace {

constexpr int CHEST_DISTANCE = 2;

// Compares before it adds, so that NO_LEVEL, the largest int, gives -1 and doesn't overflow. Level
// 10 with distance 2 gives 12.
int levelAfter(int level, int distance) {
    return level < 0 || level > Config::LEVEL_COUNT - distance ? -1 : level + distance;
}

bool hasPassed(double hours, Date since, Date now) { return now > since + hours * 1h; }

}  // namespace

void LevelUpData::correct(Date now) {
    constexpr std::pair<int, State> FROM_OLDER[] = {
        {1, CHEST},         {4, KEY_TO_FIND}, {6, KEY},      {9, TO_BE_OPENED}, {11, TO_BE_OPENED},
        {12, TO_BE_OPENED}, {13, WAITING},    {14, WAITING}, {17, LOSS_TO_TELL}};
    for (const auto& [older, state] : FROM_OLDER) {
        if (chestState != older) continue;
        chestState = state;
        if (state == WAITING) chestOpenTime = now;  // its gifts lay in the same save
        break;
    }
    // From -1 to 18 each number is a state by now, because the table has replaced the nine that
    // aren't.
    if (chestState < NONE || chestState > LOSS_TO_TELL) chestState = NONE;
    for (Date* moment : {&chestOpenTime, &keyShowTime, &keyStartRestoreTime, &userSegmentDate})
        if (!(*moment <= now)) *moment = now;
    prizeSetId = std::clamp(prizeSetId, 0, 2);
}

int LevelUpCycle::getChestLevelNumber() const { return levelAfter(player.levelStartNum, CHEST_DISTANCE); }
int LevelUpCycle::getKeyLevelNumber() const { return levelAfter(player.keyLevel, config.levelsFoundKey); }

Span LevelUpCycle::getTimeForKeyEnd(Date now) const {
    return std::max(Span(0), player.keyShowTime + config.keyFoundDuration * 1h - now);
}

void LevelUpCycle::startAt(int maxDoneLevel) {
    player.levelStartNum = maxDoneLevel;
    player.chestState = LevelUpData::CHEST;
}

/// A win counts from the moment in which it was won, even if the key has gone since.
void LevelUpCycle::reach(int level, Date when) {
    // Both places are taken before keyLevel changes, and one call takes one step. With
    // levelStartNum 10 the chest is at 12; a win of level 13 sets keyLevel to 13, and with
    // levelsFoundKey 5 the key lies at 18.
    const int chest = getChestLevelNumber(), key = getKeyLevelNumber();
    if (player.chestState == LevelUpData::CHEST && chest > 0 && level >= chest) {
        player.keyLevel = level;
        player.keyShowTime = when;
        player.chestState = LevelUpData::CHEST_REACHED;
    } else if ((player.chestState == LevelUpData::KEY || player.chestState == LevelUpData::LOSS_TO_TELL) &&
               key > 0 && level >= key && getTimeForKeyEnd(when) > 0ms) {
        player.chestState = LevelUpData::KEY_REACHED;
    }
}

void LevelUpCycle::arrive() {
    if (player.chestState == LevelUpData::CHEST_REACHED) player.chestState = LevelUpData::KEY_TO_FIND;
    if (player.chestState == LevelUpData::KEY_REACHED) player.chestState = LevelUpData::TO_BE_OPENED;
}

/// Behind the last level there is no place for a key, and the chest opens without one.
void LevelUpCycle::startKey(Date now) {
    // The missing place is asked for first, since without a key its time means nothing.
    player.chestState = getKeyLevelNumber() < 0       ? LevelUpData::TO_BE_OPENED
                        : getTimeForKeyEnd(now) > 0ms ? LevelUpData::KEY
                                                      : LevelUpData::LOSS_TO_TELL;
}

void LevelUpCycle::loseKey(Date now) {
    player.keyStartRestoreTime = now;
    player.chestState = LevelUpData::KEY_LOST;
}

void LevelUpCycle::open(Date now) {
    player.chestOpenTime = now;
    // Counts through three sets even if there is only one: gifts() then returns the first for any
    // number.
    player.prizeSetId = (player.prizeSetId + 1) % 3;
    player.chestState = LevelUpData::WAITING;
}

void LevelUpCycle::wait(int maxDoneLevel, Date now) {
    switch (player.chestState) {
        case LevelUpData::KEY:
            if (getTimeForKeyEnd(now) <= 0ms) player.chestState = LevelUpData::LOSS_TO_TELL;
            return;
        case LevelUpData::KEY_LOST:
            if (!hasPassed(config.keyRestore, player.keyStartRestoreTime, now)) return;
            // The new key is counted from the player's present level, not from the place of the
            // lost one.
            player.keyLevel = maxDoneLevel;
            player.keyShowTime = now;
            player.chestState = LevelUpData::KEY_TO_FIND;
            return;
        case LevelUpData::WAITING:
            if (hasPassed(config.chestDelay, player.chestOpenTime, now))
                player.chestState = LevelUpData::NORMAL;
            return;
        default:
            return;
    }
}

}  // namespace game
