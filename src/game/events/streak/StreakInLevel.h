#pragma once
#include "game/play/start/LevelEvent.h"

namespace game {

/// The streak's part in a level: it brings the bombs that were promised, as soon as there is room for them.
class StreakInLevel : public LevelEvent {
public:
    void placeStartBoosters(Callback<> done) override;
    Ref<PauseExitDialog> createExitDialog() override;

private:
    void tryToPlace();

    Callback<> _done;  // while the bombs wait
};

}  // namespace game
