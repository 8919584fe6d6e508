#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class SeasonPassMainDialog;
class SeasonPassMainDialogScroller;
class SeasonPassProgressBar;

/// Shows bit by bit what has come since the ladder was last open: the bar fills, a row opens, the next one
/// fills, and in the end the bank. Each of these steps begins the next with a timer, so none can keep it
/// waiting.
class LadderShow : public Controller {
public:
    LadderShow(SeasonPassMainDialog* ladder, SeasonPassMainDialogScroller* rows, SeasonPassProgressBar* bar)
        : _ladder(ladder), _rows(rows), _bar(bar) {}

    void start();
    /// What the player should look at first holds it up, and may bring coins itself. At its end `goOn`.
    [[nodiscard]] Hold hold() { return _pause.hold(); }
    void goOn() { after(0, on<&LadderShow::showNext>(this)); }

    /// A row has opened, and the ladder stands as it should.
    EventSender<> stepOpened{this};
    /// The same, after the last of them.
    EventSender<> allOpened{this};

private:
    void build() override;
    void noteShown();
    void fillBar(double delay, bool hasOpenedStep = false);
    void raiseBank();
    void showNext();
    void openStep(int segment);
    void onStepOpened();

    SeasonPassMainDialog* _ladder;  // which owns this, and the other two
    SeasonPassMainDialogScroller* _rows;
    SeasonPassProgressBar* _bar;
    bool _isMoving = false;  // a step of the show
    Lock _pause;
};

}  // namespace game
