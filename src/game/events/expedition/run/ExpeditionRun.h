#pragma once
#include "core/Time.h"
#include "game/events/expedition/run/ExpeditionConfig.h"
#include "game/events/expedition/run/ExpeditionGrid.h"
#include "game/events/expedition/run/ExpeditionSave.h"

namespace game {

/// The rules of the expedition: what may happen now, and what follows from it. It works on a copy of what is
/// saved, so that questions change nothing; `ExpeditionManager::change` keeps what a step has made of it.
///
/// A run begins when the player opens a house. It ends when all is open and taken, or with its time; but
/// never before he has got what he has won.
class ExpeditionRun {
public:
    static constexpr int LOSSES_BEFORE_HINT = 4;

    /// A clock that was ahead has left dates that are still to come: they count as now.
    ExpeditionRun(const ExpeditionExternalConfig& config, ExpeditionProgressSavableData progress, Date now);

    ExpeditionProgressSavableData progress;

    // Time.
    bool hasEverBegun() const { return progress.iterationIndex >= 0; }
    /// It can be played.
    bool isActive() const { return isOpen() && _now < end(); }
    /// It has ended, and the player doesn't know yet.
    bool isOver() const { return isLate() || (isOpen() && isFinished()); }
    /// Its time has run out.
    bool isLate() const { return isOpen() && !isActive(); }
    Date end() const;
    bool canBeginNext() const { return !isOpen() && hasNext() && _now >= nextStart(); }
    /// There is a house after this one.
    bool hasNext() const;
    Date nextStart() const;
    bool isWelcomeDue() const;

    // Houses; nothing when the configuration has lost them.
    /// Where the player is, or was last; before the first it is the next one.
    const ExpeditionDestinationConfig* house() const;
    const ExpeditionDestinationConfig* nextHouse() const;

    // Rooms.
    ExpeditionGrid grid() const { return ExpeditionGrid(progress.completedLevels); }
    int percent() const;
    /// The block whose level is won, and that has still to break; or 0.
    int wonBlock() const;
    bool isAcornOwed() const { return isOpen() && grid().isClear() && !progress.isFinalGiftTook; }
    bool isFinished() const { return grid().isClear() && progress.isFinalGiftTook; }
    /// An easier block to try, after many losses; or 0.
    int hint() const;

    // Steps.
    /// Follows a new configuration.
    void follow();
    void begin();
    void finish();
    void win(int block);
    void lose(int block);
    void onHintGiven();
    void breakWonBlock();
    void takeAcorn() { progress.isFinalGiftTook = true; }
    void clear() { progress = {}; }
    /// All that belongs to the present run.
    void clearHouse();

private:
    bool isOpen() const { return hasEverBegun() && !progress.isIterationCompleted; }
    int nextIndex() const;

    const ExpeditionExternalConfig& _config;
    Date _now;
};

}  // namespace game
