#pragma once
#include "game/app/Framework.h"

namespace game {

/// Books a won level, while its board is still there: the events, progress, stars and score, the logs. All of
/// it reaches the disk in one save.
class WinDataCalculator : public Object {
public:
    /// Once, with the stars that the level's star bar shows.
    void calculateAndWriteData(int starsOnBar);
    /// Of a level of the campaign. Neither ever goes down.
    static void keepBest(int levelNum, int stars, int score);

private:
    void calculateStarsMaxDoneAndScores() const;
    void cloudLog() const;

    int _levelScore = 0, _starsCount = 0;
    bool _isBooked = false;
};

}  // namespace game
