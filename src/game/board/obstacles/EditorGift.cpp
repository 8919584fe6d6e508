/*
 * Adds touch handling to a gift for the level editor. A transparent button over the whole gift
 * reports touches through touchEvent, and the editor answers with use, which turns, removes or
 * selects.
 */
#include "game/board/obstacles/EditorGift.h"

#include "game/board/pieces/names/common.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/editor.h"

namespace game {

void EditorGift::draw() {
    Gift::draw();
    if (!_button) {
        const auto onTouched = on(this, [this] { touchEvent.dispatch(); });
        _button = addChild(
            make<TouchButton>(editorArt::editor_btn, PictureName{}, Point{}, onTouched, editorAtlas()));
        _button->setAlpha(0);
    }
    // Repeated on each draw, because a turn swaps width and height.
    _button->setSize(size().x, size().y);
}

void EditorGift::use(Tool tool) {
    // Gifts as wide as they are high are not turned.
    if (tool == Tool::TURN && size().x != size().y) turn();
    if (tool == Tool::REMOVE) removeEvent.dispatch();
    if (tool == Tool::SELECT) setSelected(!isSelected());
}

void EditorGift::touchEnable(bool isEnabled) { _button->setVisible(isEnabled); }

void EditorGift::setSelected(bool isSelected) {
    // Freed first, so selecting twice leaves one button. The pointer doubles as the selected
    // state.
    _rotateButton = free(_rotateButton);
    if (!isSelected) return;
    _rotateButton = addChild(make<TouchButton>(common::bg_tile_2, PictureName{}, Point{100, -40},
                                               on<&EditorGift::turn>(this), commonAtlas()));
    _rotateButton->addChild(makeTextAround({}, "r", 80));
}

}  // namespace game
