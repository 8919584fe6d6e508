/*
 * Writes the obstacle's number into its setup and gives the selected piece its plus and minus
 * buttons; a tap goes to the subclass's setCount with a number worked out from leftCount.
 */
#include "game/board/obstacles/large/CountedTile.h"

#include "game/board/pieces/names/common.h"
#include "game/kit/buttons/TextButton.h"

namespace game {

TileSetup CountedTile::describe() const {
    TileSetup setup = Tile::describe();
    setup.sockCount = leftCount();
    return setup;
}

void CountedTile::onTileTouched(Weak<CountedTile>& selected) {
    if (selected == this) return;
    if (selected) selected->hideButtons();
    selected = this;

    const bool isWide = traits.columns > 1;
    _plus = addButton("+", isWide ? Point{114, -80} : Point{0, -80}, +1);
    _minus = addButton("-", isWide ? Point{-34, -80} : Point{-80, 0}, -1);
    if (_content->parent()) _content->parent()->addChild(_content);
}

bool CountedTile::isPressedPlusOrMinus() const {
    return _plus && (_plus->isPressed() || _minus->isPressed());
}

TouchButton* CountedTile::addButton(std::string_view sign, Point place, int change) {
    // leftCount is read at the tap, not when the button is made, so repeated taps add up. At 0 a
    // minus gives max(0, -1), which stays 0.
    const auto onTap = on(this, [this, change] { setCount(std::max(0, leftCount() + change)); });
    TouchButton* button =
        addChild(make<TextButton>(common::bg_tile_2, place, sign, onTap,
                                  TextButtonLook{.width = 80, .height = 80, .atlas = commonAtlas()}));
    button->setName(sign);
    every(1. / 60, on<&TouchButton::step>(button));  // a held button counts on
    return button;
}

void CountedTile::hideButtons() {
    // The repeating step calls from addButton are bound to the buttons, so they have to stop
    // before the buttons are freed.
    removeAllDelayedCalls();
    _plus = free(_plus);
    _minus = free(_minus);
}

}  // namespace game
