#pragma once
#include "game/play/start/LevelEvent.h"

namespace game {

class TaskCell;

/// The event's part in its own levels: it says what cards pay for, and shows what is paid. None of it is lost
/// when the program ends during the feast.
class BuildInLevel : public LevelEvent {
public:
    Node* createHintBadge() override;

private:
    void build() override;
    void keepWhatIsPaid();
    void onGoalShown(Object* goals, int index);
    void showCurrency();
    void throwPiece(Object* board, Point from);
    void countPiece();

    Ref<TaskCell> _currency;  // in place of the goals
    int _landed = 0;
};

}  // namespace game
