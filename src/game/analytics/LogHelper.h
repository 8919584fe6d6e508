#pragma once
#include "game/analytics/CommonLogger.h"

namespace game {

/// Which level the logs speak of, and of what kind it is; and the milestones that a player passes once.
class LogHelper : public Object {
public:
    /// To both services as it is, without the default parameters.
    static void registerEvent(std::string_view message, const Value& params = {});

    int lastPlayedLevel = 0;
    /// One of LevelModes: of the running level, or of the event that is being played, or else as it last was.
    int getLastLevelMode(bool useCompetitionConversion = true);
    std::string_view getDetailedLogTypeByLevelMode();
    int getAliasByLevelMode();

    /// One of the four below the board.
    void boosterUsed(std::string_view boosterType);
    /// For the first time.
    void normalLevelWon(int levelNum);
    void spinFortuneWheel();
    /// From 1.
    void openCandyGift(int candyChestId);

private:
    int _lastLevelMode = 1;
};

}  // namespace game
