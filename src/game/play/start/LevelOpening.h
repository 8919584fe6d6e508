#pragma once
#include "game/kit/views/Controller.h"
#include "game/play/start/LevelEvent.h"

namespace game {

class BoosterUse;
class TimeBoostersFlow;
class TipManager;

/// How a level begins. Each of these waits for the one before:
///  1. when the board has settled, the player chooses the boosters to take along;
///  2. the lesson begins, and as soon as no step is up, a panel tells what the level collects;
///  3. when the lesson is over, the chosen boosters are put on the board, then those of events.
class LevelOpening : public Controller {
public:
    LevelOpening(TipManager* tips, BoosterUse* boosters, LevelEvents events);

    /// Boosters are being put on the board: no time for a pause.
    bool isPlacing() const;

protected:
    void build() override;

private:
    void onBoostersChosen();
    void goOn();
    void showCollectHint();
    void placeEventBoosters();
    void endPlacing();

    Ref<TipManager> _tips;
    Ref<BoosterUse> _boosters;
    LevelEvents _events;
    Ref<TimeBoostersFlow> _timeBoosters;
    bool _wasHintShown = false, _wereBoostersPlaced = false;
    Ref<OwnedHold> _backKey;  // while events place theirs
    Hold _goalSteps;          // while any are placed: a sock that they fill is explained after it
};

}  // namespace game
