#pragma once
#include <functional>

#include "game/events/seasonPass/season/Season.h"

namespace game {

/// All that a player has of the season pass: the season that runs, those around it, and what belongs to none.
/// These are the rules for what begins, ends and is shared with his other devices. They know neither the time
/// nor any other part of the game; who changes something saves it.
///
/// A season is known by its number, here and in the player's record on the server, and only the clock says
/// which one runs. So an hour in which the clock is wrong ends none for good, and news of another device
/// always find their season.
struct SeasonsOfPlayer {
    static constexpr int HIGHEST = 99'999;  // from a mistyped one no season would ever go on

    Season running = {};
    std::vector<Season> others = {};  // by their numbers. A higher one was begun by a wrong clock
    int coins = 0;                    // that nobody has taken yet
    bool areCoinsNew = false;         // the player's record on the server hasn't heard of them
    bool wasTaught = false;           // the lesson is given once in a player's life
    bool isLadderNew = false;         // and not saved yet

    /// The season of that number, until its farewell.
    Season* find(int iteration);
    /// Those that are over, but owe something or haven't said farewell; the latest comes last. Without its
    /// ladder, which may still be on its way to a new phone, nobody knows what a season owes.
    std::vector<Season*> due();
    /// Of those that have said farewell the latest are kept, and without their ladders: these are large.
    void tidy();

    /// Now that one runs, as the player has left it.
    void goTo(int iteration, const std::string& typeId);
    /// The running one isn't over, though a wrong clock may have said so. Its bank takes coins again. And
    /// when the device's clock and the server's are alike, there will be another farewell, and whoever has
    /// paid in a season that hasn't come yet has its golden pass here.
    void goOn(bool areClocksAlike);

    /// Coins wait for the welcome when they come earlier.
    void addCoins(int amount);
    void applyCollectedCoins();

    static constexpr int TUTORIAL_STEPS = 3;
    bool tutorialCompleted() const;
    void completeTutorialStep(int step);

    /// The season for which he buys a golden pass now. When the clocks differ, the server's may have gone
    /// back from one that he will see again.
    int seasonToPayFor(bool areClocksAlike);
    /// The golden pass is paid for. It opens the season in which it was asked for, until its farewell; or
    /// else the running one. False when that has it already, or none has begun.
    bool unlockPaidPrizes(int iteration);

    /// How a season begins in which the player has done nothing here.
    using UnplayedSeason = std::function<Season(const std::string& typeId)>;
    /// So far he has come in a season on another device. Whether the running one has changed by it.
    bool join(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed);

    // People who take turns on one device. Nothing is kept of who has never played.

    Value putAway() const;
    void takeOut(const Value& kept);

private:
    bool isDue(const Season& season) const;
    void takePassOfLaterOne();
    void joinOther(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed);
};

}  // namespace game
