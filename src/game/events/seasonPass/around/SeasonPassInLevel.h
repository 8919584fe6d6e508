#pragma once
#include "game/calendar/LevelDialogEvents.h"
#include "game/play/start/LevelEvent.h"

namespace game {

/// Tells at a level's start what its win would bring.
class SeasonPassInLevel : public LevelEvent {
public:
    Node* createHintBadge() override;
};

/// The counter of coins before a level and after a win, and what would be lost with one.
class SeasonPassInLevelDialogs : public LevelDialogEvents::Row {
public:
    void decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog,
                  Node* mainButton) override;
    Ref<View> createLossBadge() override;
};

}  // namespace game
