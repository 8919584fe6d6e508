#pragma once
#include "game/play/start/LevelEvent.h"

namespace game {

class CompetitionGameplayBadge;

/// The race's part in a level that counts for it.
class CompetitionInLevel : public LevelEvent {
public:
    Node* createHintBadge() override;
    Ref<PauseExitDialog> createExitDialog() override;
    void celebrate(Callback<> done) override;

private:
    void build() override;

    Ref<CompetitionGameplayBadge> _badge;
};

}  // namespace game
