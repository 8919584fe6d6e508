#pragma once
#include "game/app/Framework.h"

namespace game {

/// Books a won level, while its board is still there: stars, score and progress, the events, the logs. All of
/// it reaches the disk in one save. Events replace single steps.
class WinDataCalculator : public Object {
public:
    /// Once, with the stars that the level's star bar shows.
    void calculateAndWriteData(int starsOnBar);
    /// Of a level of the campaign. Neither ever goes down.
    static void keepBest(int levelNum, int stars, int score);

    int levelSore() const { return _levelSore; }
    int starsCount() const { return _starsCount; }

protected:
    virtual bool isNewLevel() const;
    virtual void logFirstLevelStart();
    virtual void updateSpecialData();
    virtual void calculateStarsMaxDoneAndScores(int starsOnBar);

    int _levelSore = 0, _starsCount = 0;

private:
    void cloudLog();

    bool _isBooked = false;
};

}  // namespace game
