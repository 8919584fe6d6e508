#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

class TouchButton;

/// An obstacle with a number on it. In the editor the selected one has buttons that change the number.
class CountedTile : public Tile {
public:
    using Tile::Tile;

    /// Pieces or hits that it still needs.
    virtual int leftCount() const = 0;
    TileSetup describe() const override;

    /// The editor's selection, and with it the buttons, come over to this piece.
    void onTileTouched(Weak<CountedTile>& selected);
    bool isPressedPlusOrMinus() const;

protected:
    virtual void setCount(int count) = 0;

private:
    TouchButton* addButton(std::string_view sign, Point place, int change);
    void hideButtons();

    Ref<TouchButton> _plus, _minus;
};

}  // namespace game
