#pragma once
#include "game/editor/widgets/BorderedSquare.h"
#include "game/kit/buttons/TextButton.h"
#include "game/kit/views/View.h"
#include "game/names/editor.h"

namespace game {

/// Two words for one thing: a white text on a picture of the editor's, or on a flat square. All places are of
/// the upper left corner.

class EditorTextButton : public TextButton {
public:
    EditorTextButton(PictureName back, const Rectangle& place, std::string_view text,
                     TouchFunction touchFunction, double textSize = 40);
};

/// "-" and "+" beside a number, which are found by its name. A number `countsOn` while one of them is held.
struct StepButtons {
    std::string name;
    Point minus, plus;
    double size = 60;
    bool countsOn = true;
};
void addStepButtons(View& panel, const StepButtons& steps, const Callback<int>& change);

struct BorderedButtonLook {
    double width = 100, height = 100, textSize = 50;
    uint32_t color = EditorColors::FILL;  // darker while it is pressed
};

class EditorBorderedButton : public TouchButton {
public:
    EditorBorderedButton(Point place, std::string_view text, TouchFunction touchFunction,
                         const BorderedButtonLook& look = {})
        : TouchButton({}, {}, place, std::move(touchFunction)), _text(text), _look(look) {}

    void setButtonText(std::string_view text) { _label->setText(text); }

protected:
    void createButtonBack() override;
    void createInButtonContent() override;
    void onButtonTouch() override;
    void onButtonUnTouch() override;

private:
    std::string _text;
    BorderedButtonLook _look;
    Ref<BorderedSquare> _back;
    Ref<SmartTextField> _label;
};

}  // namespace game
