#pragma once
#include "engine/input/Touch.h"
#include "game/editor/board/EditorLocation.h"

namespace game {

/// Tells which piece a finger lies on, also while it goes over the board. Buttons on pieces answer for
/// themselves.
class EditorTouchManager : public Controller {
public:
    explicit EditorTouchManager(EditorLocation* board) : _board(board) {}

    EventSender<Tile*> newSelectedTileEvent{this};
    bool isPressedAlt() const { return _isPressedAlt; }

protected:
    void build() override;

private:
    void onTouch(Object* layer, const Touch& touch);
    void select(Tile* tile);
    Tile* tileUnder(Point place) const;
    Tile* tileNear(Point place) const;

    Ref<EditorLocation> _board;
    Point _last;
    Cell _selected;
    bool _isPressedAlt = false;
};

}  // namespace game
