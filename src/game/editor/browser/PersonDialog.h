#pragma once
#include "game/editor/widgets/EditorCheckBox.h"
#include "game/editor/widgets/EditorDialogs.h"

namespace game {

/// Asks a designer who he is. Then the screen shows what that account has.
class PersonDialog : public EditorBaseDialog {
protected:
    DialogLook look() const override;
    void fill() override;

private:
    void save();
    void tellThatNobodyIsChosen();

    Ref<EditorCheckBoxGroup> _persons;
    Ref<SmartTextField> _error;
};

}  // namespace game
