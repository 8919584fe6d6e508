#pragma once
#include "game/kit/buttons/TextButton.h"
#include "game/kit/buttons/TwoDisplaysButton.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/ArtName.h"

namespace game {

/// A label in the middle of a button.
struct ButtonLabel {
    std::string text = {};
    double size = 48;
    Whole maxWidth = -1;
    uint32_t color = WHITE;
    bool hasShadow = false;
    std::string font{TextGetter::mainType};
};

/// Makes buttons at places. Without a place they stand at 0 0.
class ButtonUtil {
public:
    ButtonUtil() = delete;

    using TouchFunction = TouchButton::TouchFunction;

    /// Of two pictures, the inner one may be none; the interface's unless there is an atlas.
    static TouchButton* createButton(PictureName backTextureName, PictureName innerTextureName,
                                     std::optional<Point> pos, TouchFunction onTouched,
                                     const Atlas* atlas = nullptr, bool alightCenter = true);
    static TwoDisplaysButton* createDisplayObjectsButton(Node* btnBackDispObj, Node* btnFrontDispObj,
                                                         std::optional<Point> pos, TouchFunction onTouched,
                                                         PressLook look = PressLook::TINT);
    /// Without a text there is no label.
    static TwoDisplaysButton* createDisplayTextButton(Node* backMesh, const ButtonLabel& label,
                                                      std::optional<Point> pos, TouchFunction onTouched,
                                                      PressLook look = PressLook::TINT);
    static TextButton* createTextButton(PictureName backTextureName, std::string_view txt, Point pos,
                                        TouchFunction onTouched, const TextButtonLook& look = {.size = -1});
};

}  // namespace game
