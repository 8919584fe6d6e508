#pragma once
#include <functional>

#include "game/events/seasonPass/season/Season.h"

namespace game {

/// All that a player has of the season pass: his running season, the one before, and what belongs to no
/// season. These are the rules for what begins, ends and is shared with his other devices. They know neither
/// the time nor any other part of the game; who changes something saves it.
struct SeasonsOfPlayer {
    static constexpr int HIGHEST = 99'999;  // from a mistyped one no season would ever go on

    Season running = {};
    std::optional<Season> last = {};  // also when it's paid: an hour of a wrong clock may have ended it
    int settled = 0;                  // the last season that was, here or on another device
    int coins = 0;                    // that nobody has taken yet
    bool areCoinsNew = false;         // the player's record on the server hasn't heard of them
    bool wasTaught = false;           // the lesson is given once in a player's life
    bool isLadderNew = false;         // and not saved yet

    /// The season of that number, while anything of it is still to come.
    Season* find(int iteration);

    /// What the running one still owes waits for the player to see it. One that waits already is over then,
    /// so pay it first.
    void begin(int iteration, const std::string& typeId);
    bool isLastInTheWay() const;
    bool isLastDue() const;  // it is over, and not settled
    /// The last one goes on as it was: the clock was wrong. False when that is another season. One that is
    /// over, too, only takes its place again, so that it ends after the earlier one.
    bool resume(int iteration);
    /// It owes nothing any more, on none of the player's devices.
    void closeLast();
    /// Another device has done so with all seasons until that one. By a wrong clock it may also have been the
    /// running one, which isn't over.
    void settleUpTo(int iteration);

    /// Coins wait for the welcome when they come earlier.
    void addCoins(int amount);
    void applyCollectedCoins();

    static constexpr int TUTORIAL_STEPS = 3;
    bool tutorialCompleted() const;
    void completeTutorialStep(int step);

    /// The golden pass is paid for. It opens the season in which it was asked for, as long as that isn't
    /// settled; or else the running one. False when that has it already, or none has begun.
    bool unlockPaidPrizes(int iteration);

    /// How a season begins in which the player has done nothing here.
    using UnplayedSeason = std::function<Season(const std::string& typeId)>;
    /// So far he has come on another device, in this season or an earlier one. Whether the running one has
    /// changed by it.
    bool join(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed);

    // People who take turns on one device. Nothing is kept of who has never played.

    Value putAway() const;
    void takeOut(const Value& kept);

private:
    void joinLast(const SeasonPassUserProgressData& elsewhere, const UnplayedSeason& unplayed);
};

}  // namespace game
