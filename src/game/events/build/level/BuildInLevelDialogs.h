#pragma once
#include "game/calendar/LevelDialogEvents.h"

namespace game {

/// The event's part in the dialogs around levels: what one of its own has earned, and what leaving it would
/// cost.
class BuildInLevelDialogs : public LevelDialogEvents::Row {
public:
    void decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog, Node* button) override;
    Ref<View> createLossBadge() override;
    bool waitsOnMap() const override;
};

}  // namespace game
