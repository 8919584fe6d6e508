#pragma once
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/ArtName.h"

namespace game {

struct TextButtonLook {
    double width = -1, height = -1;  // -1 leaves the picture as it is
    double size = 70;                // of the text; -1 is the font's own
    const Atlas* atlas = nullptr;    // otherwise the interface's
};

/// A white text on a picture of any size, hanging from its upper left corner.
class TextButton : public TouchButton {
public:
    TextButton(PictureName backTextureName, std::optional<Point> pos, std::string_view txt,
               TouchFunction touchFunction = {}, const TextButtonLook& look = {})
        : TouchButton(backTextureName, {}, pos, std::move(touchFunction), look.atlas, false),
          _txt(txt),
          _look(look) {}

protected:
    void createButtonBack() override;
    void createInButtonContent() override;

    Ref<SmartTextField> _textField;

private:
    std::string _txt;
    TextButtonLook _look;
};

}  // namespace game
