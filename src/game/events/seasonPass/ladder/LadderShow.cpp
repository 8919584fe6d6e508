/*
 * Plays the progress that is still pending as a chain of bar fillings, opening rows and rises of
 * the bank. fillBar() takes the next piece and moves the bar; then either the bank rises or
 * showNext() chooses what follows. The pending entries in the season's progress steer the chain,
 * and _isMoving keeps a second one from starting beside it.
 */
#include "game/events/seasonPass/ladder/LadderShow.h"

#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialogScroller.h"
#include "game/events/seasonPass/ladder/SeasonPassProgressBar.h"

namespace game {

void LadderShow::build() {
    Controller::build();
    noteShown();
}

/// The map needn't open the ladder for it.
void LadderShow::noteShown() {
    SeasonPassUserProgressData& progress = _ladder->season().progress;
    progress.mainShownAfterSegmentWin = progress.mainShownAfterBonusBankUpdate = true;
    theSeasonPass()->save();
}

void LadderShow::start() {
    constexpr double UNTIL_SHOW = 0.5;
    fillBar(UNTIL_SHOW);
}

void LadderShow::fillBar(double delay, bool hasOpenedStep) {
    noteShown();
    // This takes the piece out of what is pending, so it is called once for each filling.
    const PassBar bar = takeBarStep(_ladder->season(), hasOpenedStep);
    _isMoving = bar.moves();
    if (!_isMoving) {
        _bar->show(bar);
        return showNext();
    }
    _bar->show(bar.atStart());
    after(delay, [this, bar] {
        // show() returns how long the bar moves, and the next step waits for that.
        after(_bar->show(bar), [this, bar] {
            _isMoving = false;
            bar.isBank&& bar.isFull() ? raiseBank() : showNext();
        });
    });
}

/// Of many diamonds each comes faster.
void LadderShow::raiseBank() {
    _isMoving = true;
    const Season& season = _ladder->season();
    // If further diamonds are pending the next filling follows after 0.2, otherwise after 1.
    const bool areMore = season.diamondsOf(season.progress.pendingUpdatePoints) > 0;
    if (SeasonPassBonusBankRow* bank = _rows->viewOfBank()) bank->rise();
    after(areMore ? 0.2 : 1, [this] { fillBar(0); });
}

void LadderShow::showNext() {
    if (_isMoving || _pause.isHeld() || _ladder->isClosing()) return;
    const SeasonPassUserProgressData& progress = _ladder->season().progress;
    const std::vector<int>& toOpen = progress.pendingSegmentsUpdate;
    // New coins go first: the bar has to fill before the row it leads to may open.
    const bool hasNewCoins = progress.pointsBeforeUpdate != progress.NONE;
    if (!hasNewCoins && !toOpen.empty()) return openStep(toOpen.front());
    if (hasNewCoins || progress.pendingUpdatePoints > 0) fillBar(0);
}

void LadderShow::openStep(int segment) {
    constexpr double OPENING = 1.2;
    _isMoving = true;
    // A row may have no view at the moment. The timer below runs all the same, so the show goes
    // on.
    if (SeasonPassSegmentRow* row = _rows->viewOf(segment)) row->open();
    if (SeasonPassSegmentRow* next = _rows->viewOf(segment + 1)) next->growLine();
    after(OPENING, on<&LadderShow::onStepOpened>(this));
}

void LadderShow::onStepOpened() {
    constexpr double AFTER_STEP = 0.6;
    std::vector<int>& toOpen = _ladder->season().progress.pendingSegmentsUpdate;
    // Removed before the event, so that its listeners find this step already done.
    if (!toOpen.empty()) toOpen.erase(toOpen.begin());
    stepOpened.dispatch();
    fillBar(AFTER_STEP, true);
    if (toOpen.empty()) allOpened.dispatch();
}

}  // namespace game
