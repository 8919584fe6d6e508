#pragma once
#include "game/play/start/LevelEvent.h"

namespace game {

/// Not built yet: the race's part in a level. So far it has only its ending: the badges fly off the won
/// board, then the score of the race is shown.
class CompetitionInLevel : public LevelEvent {
public:
    void celebrate(Callback<> done) override;

private:
    void showScore(const Callback<>& done);
};

}  // namespace game
