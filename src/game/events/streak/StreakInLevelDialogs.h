#pragma once
#include "game/calendar/LevelDialogEvents.h"

namespace game {

/// The streak's part in the dialogs around a level: the bombs that Play brings, and those that leaving costs.
class StreakInLevelDialogs : public LevelDialogEvents::Row {
public:
    void decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog,
                  Node* mainButton) override;
    void onPlay(int levelNum) override;
    Ref<View> createLossBadge() override;

private:
    Weak<View> _badge;
};

}  // namespace game
