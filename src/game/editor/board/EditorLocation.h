#pragma once
#include "game/board/Chance.h"
#include "game/board/Engine.h"
#include "game/board/Grid.h"
#include "game/board/LevelLayers.h"
#include "game/board/obstacles/EditorGift.h"
#include "game/board/obstacles/large/GarlandController.h"
#include "game/levels/EditingLevelData.h"

namespace game {

/// The board that a designer paints on: a level's pieces without its rules. Every cell holds one, though it
/// may be the empty place (`TileBubble`); a cell without a floor is a hole. After each touch the level is as
/// the board shows it.
class EditorLocation : public Controller {
public:
    static constexpr int MIN_SIDE = 4, MAX_SIDE = 9;
    static constexpr int EMPTY_PLACE = TileBubble;

    /// It lies in the middle of an area of the screen.
    EditorLocation(EditingLevelData* level, Group* root, const Rectangle& area)
        : layers(make<LevelLayers>(root)), _level(level), _area(area) {}

    const Ref<Engine> engine = make<Engine>();
    const Ref<LevelLayers> layers;
    TileMatrix tileMatrix;
    BackMatrix backMatrix;
    std::vector<Ref<EditorGift>> gifts;  // in the order in which they were laid
    GarlandController garlands{tileMatrix, on<&EditorLocation::replaceTile>(this)};

    int randomColor() { return _chance.between(TileBaseHat, TileBaseBow); }
    /// The cells that a kind of piece takes from its upper left one.
    static std::vector<Cell> cellsOf(Cell cell, int kind);

    /// Takes what stands in its cells away, with its garland, and gives them this floor; none makes a hole.
    /// Where a large piece is cut so, colours fill up the rest of it.
    Tile* lay(const TileSetup& setup, const std::optional<Floor>& floor);
    void addGift(Cell cell, int num, int rotateNum);
    /// Rows and columns come and go at the end. Nothing happens beyond the limits.
    void resize(int rows, int columns);

    /// What was changed becomes the level's. Touches see to that by themselves.
    void keep();

    void destroy() override;

protected:
    void build() override;

private:
    void layLevel(const LevelData& level);
    void layEntry(const OtherTileData& entry);
    Tile* put(const TileSetup& setup);
    void setFloor(Cell cell, const std::optional<Floor>& floor);
    void takeOff(Cell cell);
    void cutGarland(Cell cell);
    void replaceTile(Cell cell) { put({.cell = cell, .tileNum = randomColor()}); }
    void alignLayers();
    void keepInside(EditorGift& gift) const;
    void onRemoveGift(Object* gift);

    const Ref<EditingLevelData> _level;
    Rectangle _area;
    Chance _chance;
};

}  // namespace game
