#pragma once
#include "game/board/obstacles/large/CountedTile.h"
#include "game/editor/board/EditorTouchManager.h"
#include "game/editor/palettes/ToolBox.h"

namespace game {

/// Uses the tool on what is touched. What can't be done is passed over in silence.
class BoardPainter : public Controller {
public:
    BoardPainter(LevelData* level, EditorLocation* board, ToolBox* tools)
        : _level(*level), _board(board), _tools(tools) {}

    void use(Tile* tile);

protected:
    void build() override;

private:
    void onToolChanged();
    bool editPiece(Tile* tile);
    bool editGarland(Tile* tile);
    void apply(const Tool& tool, const TileSetup& was);
    bool fits(const Tool& tool, const TileSetup& was) const;
    TileSetup pieceOf(const Tool& tool, const TileSetup& was) const;
    std::optional<Floor> floorOf(const Tool& tool, const TileSetup& was) const;
    void setGoals(const Tool& tool, const TileSetup& was);

    void addGift(Cell cell, int num);
    void onGiftTouched(Object* touched);
    void refreshGifts();

    LevelData& _level;
    const Ref<EditorLocation> _board;
    const Ref<ToolBox> _tools;
    Ref<EditorTouchManager> _touches;
    Weak<CountedTile> _counted;  // it shows its buttons
};

}  // namespace game
