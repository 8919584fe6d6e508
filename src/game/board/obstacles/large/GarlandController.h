#pragma once
#include "core/Callback.h"
#include "game/board/obstacles/large/GarlandTile.h"

namespace game {

/// Lays and cuts garlands on the editor's board. In a level each reel looks after its own rope.
class GarlandController {
public:
    /// `replaceTile` puts a colour piece into a cell whose length of rope was cut off.
    GarlandController(const TileMatrix& tiles, Callback<Cell> replaceTile)
        : _tiles(tiles), _replaceTile(std::move(replaceTile)) {}

    /// A level was loaded: every reel finds its rope.
    void onLevelCreated();
    GarlandHeadTile* getGarlandByIndex(int index) const;

    /// A new reel gets the first index that is free, and is selected.
    void addGarlandHead(GarlandHeadTile* head);
    /// These cut the rope from there on; the reel itself is the editor's to remove.
    void removeGarlandHead(GarlandHeadTile* head);
    void removeGarlandTail(GarlandTailTile* tail);

    GarlandHeadTile* selectedGarland() const { return _selected; }
    void selectGarland(GarlandHeadTile* head);
    void unselectGarland() { selectGarland(nullptr); }
    void changeSelection(GarlandHeadTile* head) { selectGarland(head == _selected ? nullptr : head); }

    /// Whether the selected garland can grow to where this piece stands.
    bool isCanAddTail(const Tile* tile) const;
    void createGarlandTail(GarlandTailTile* tail);

private:
    void cut(GarlandHeadTile* head, const GarlandTailTile* first);

    const TileMatrix& _tiles;
    Callback<Cell> _replaceTile;
    Weak<GarlandHeadTile> _selected;
};

}  // namespace game
