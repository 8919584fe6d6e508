#pragma once
#include "game/editor/widgets/EditorDialogs.h"

namespace game {

/// Asks before a level goes for good.
class RemoveLevelDialog : public EditorBaseDialog {
public:
    EventSender<> yesSelectedEvent{this};

protected:
    DialogLook look() const override;
    void fill() override;
};

}  // namespace game
