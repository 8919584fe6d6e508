#pragma once
#include "game/kit/views/Controller.h"
#include "game/levels/lessons/TipFactory.h"

namespace game {

class BoosterBar;
class TaskPanel;
class TipView;

/// Leads through a level's lesson: shows each step when it is due, holds the player to it, and ends it when
/// it was done or skipped. When chance has left a board that a step doesn't fit, the lesson is simply over.
/// Without a script it does nothing.
class TipManager : public Controller {
public:
    TipManager(const TipScript* script, TaskPanel* goals, BoosterBar* boosters);

    /// No step comes before.
    void start();

    /// The step that is up, if any. Until it is shown, nothing can be touched.
    const TipData* tipData() const { return _view ? nextStep() : nullptr; }
    bool isShown() const;
    /// A step is up, or sure to come: nothing else may change the board meanwhile.
    bool isTipOnTheLevel() const;
    /// While anybody holds this, no goal brings its step.
    Lock goalSteps;
    /// Shows the next step if it is due.
    void checkOnTip();

    /// The player has tapped a step away. One that ends with a move is followed by the end of a turn instead.
    EventSender<> dismissed{this};

protected:
    void build() override;

private:
    const TipData* nextStep() const;
    bool isDue(const TipData& step) const;
    bool canBeDone(const TipData& step) const;
    void checkOnGoalTip();
    void showTip(const TipData& step);
    std::vector<Ref<Node>> litObjects(const TipData& step) const;

    void destroyCurrentTip();
    void skip();
    void breakOff();
    void endScript();
    void hideTip();
    void holdBoosters();

    const TipScript* _script;  // until it is over
    Ref<TaskPanel> _goals;
    Ref<BoosterBar> _boosters;
    size_t _stepIndex = 0;
    Ref<TipView> _view;
    Hold _boosterLock;
};

}  // namespace game
