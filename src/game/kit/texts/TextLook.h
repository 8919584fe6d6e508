#pragma once
#include <optional>

#include "engine/text/TextField.h"
#include "game/app/Framework.h"
#include "game/kit/texts/TextGetter.h"
#include "game/kit/tools/Whole.h"

namespace game {

/// The copy behind a text.
struct TextShadow {
    uint32_t color = 0x000000;
    double alpha = 0.3;
    Whole x = 0, y = 6;  // from the text

    /// Makes a text the shadow of another one.
    void applyTo(TextField& shadow, const TextField& front) const;
};

/// How a text stands and looks when it is made.
struct TextLook {
    Whole x = 0, y = 0;  // of the upper edge, at the side or the middle that `align` says
    Align align = Align::START;
    uint32_t color = WHITE;
    double alpha = 1;
    Whole maxWidth = -1;  // what is wider is squeezed; -1 leaves it
    std::string font{TextGetter::mainType};
    bool checkGlyphs = false;               // a font of the device's steps in when this one lacks a letter
    Point box = {};                         // with a width, the text wraps in it and shrinks to fit
    std::optional<Align> vertical = {};     // CENTER or END: its middle or its lower edge lies on y
    std::optional<TextShadow> shadow = {};  // `TextShadow{}` is the usual one
};

/// All that makes a text with a shadow, for those who are given their label.
struct TextFieldWithShadowFormat {
    std::string text = {};
    double size = -1;  // the font's own
    TextLook look = {};
    TextShadow shadow = {};
};

}  // namespace game
