/*
 * Turns level data into a flat picture: it builds real board elements for a moment and copies
 * their meshes into batches. drawPreview takes the elements from elementsOf, which gets its pieces
 * from piecesOf, then bakes the node tree of each and frees it. The order of the elements, which
 * is floor, gifts, pieces, becomes the order of the batches and so decides what lies over what.
 */
#include "game/editor/browser/LevelPreview.h"

#include "game/board/Chance.h"
#include "game/board/building/LevelLayout.h"
#include "game/board/obstacles/Gift.h"
#include "game/board/pieces/BackTile.h"
#include "game/board/pieces/Tile.h"
#include "game/kit/buttons/Pressable.h"

namespace game {

namespace {

// ---- what stands on it

/// The game's own numbers come as if nobody had looked at a level.
struct PreviewChance {
    Chance chance{7};
};

std::vector<TileSetup> piecesOf(const LevelData& level) {
    // One generator serves all previews and goes on from where the last one stopped, which is why
    // a level drawn twice may get other colours.
    Chance& chance = singleton<PreviewChance>()->chance;
    std::vector<TileSetup> pieces;
    for (int i = 0; i < level.rowCount(); ++i)
        for (int j = 0; j < level.colCount(); ++j) {
            const CellPlan plan = CellPlan::at(level, {i, j});
            const int kind =
                plan.piece == CellPlan::ANY_COLOR ? chance.between(TileBaseHat, TileBaseBow) : plan.piece;
            // Each cell gets an entry, row by row, even where there is no piece, because pieceAt
            // counts on it: with 9 columns the cell {2, 3} is at 2 * 9 + 3 = 21.
            pieces.push_back({.cell = {i, j}, .tileNum = kind, .lockNum = plan.lockNum});
        }
    const auto pieceAt = [&](Cell cell) -> TileSetup& { return pieces[cell.i * level.colCount() + cell.j]; };
    for (const OtherTileData& entry : level.otherTilesData) {
        TileSetup setup = setupOf(entry);
        // A copy, because the cell may be overwritten below while its bubble and lock are still
        // needed.
        const TileSetup below = pieceAt(setup.cell);
        if (entry.tType == PlacedType::BUBBLE) pieceAt(setup.cell).hasBubble = true;
        if (setup.tileNum == 0) continue;
        const TileTraits& traits = TileFactory::traitsOf(setup.tileNum);
        // A large piece empties all the cells it covers and is then put into its first one, so it
        // is created once. At {3, 4} a piece of 2 by 2 clears {3, 4}, {3, 5}, {4, 4} and {4, 5}.
        for (int i = 0; i < traits.rows; ++i)
            for (int j = 0; j < traits.columns; ++j) pieceAt(setup.cell + Cell{i, j}).tileNum = 0;
        setup.hasBubble = below.hasBubble && canWearBubble(setup.tileNum);
        // A fixed tile takes over the lock of the cell it stands on; others keep what setupOf gave
        // them.
        if (setup.isFixedTile) setup.lockNum = below.lockNum;
        pieceAt(setup.cell) = setup;
    }
    return pieces;
}

std::vector<Ref<BoardElement>> elementsOf(const LevelData& level) {
    std::vector<Ref<BoardElement>> elements;
    for (int i = 0; i < level.rowCount(); ++i)
        for (int j = 0; j < level.colCount(); ++j)
            if (const CellPlan plan = CellPlan::at(level, {i, j}); !plan.isHole)
                elements.emplace_back(make<BackTile>(Cell{i, j}, plan.floor));
    for (const OtherTileData& entry : level.otherTilesData)
        if (entry.tType == PlacedType::GIFT)
            elements.emplace_back(make<Gift>(Cell{entry.i, entry.j}, entry.colorNum, entry.sockCount));
    for (const TileSetup& setup : piecesOf(level))
        if (setup.tileNum != 0) elements.emplace_back(TileFactory::create(setup));
    return elements;
}

// ---- the picture

using Batches = std::vector<Ref<MeshBatch>>;

void addTo(Batches& batches, const Mesh& mesh) {
    if (!mesh.texture()) return;
    // Only the last batch is tried. Adding to an earlier one would put the mesh beneath things
    // that were drawn before it. If A and B cannot share a batch, the order A A B A makes three.
    if (batches.empty() || !batches.back()->canAdd(mesh)) batches.emplace_back(make<MeshBatch>());
    batches.back()->add(mesh);
}

void standLike(Node& node, const Node& model) {
    node.setPosition(model.position());
    node.setPivot(model.pivotX(), model.pivotY());
    node.setScaleX(model.scaleX());
    node.setScaleY(model.scaleY());
    node.setSkewX(model.skewX());
    node.setSkewY(model.skewY());
    node.setRotation(model.rotation());
    node.setAlpha(model.alpha());
}

/// Controls of the editor's board stay out.
void bake(const Node* node, Batches& batches) {
    // This ends the descent, so whatever hangs beneath such a node is left out as well.
    if (!node->isDrawn() || dynamic_cast<const Pressable*>(node)) return;
    if (const auto* mesh = dynamic_cast<const Mesh*>(node)) return addTo(batches, *mesh);
    // Children are gathered in this node's own coordinates first. Each batch then takes on the
    // node's placement and alpha before it joins the parent's batches, so that nested transforms
    // add up level by level.
    Batches inner;
    for (const Node* child : node->children()) bake(child, inner);
    for (const auto& batch : inner) {
        standLike(*batch, *node);
        addTo(batches, *batch);
    }
}

}  // namespace

Group* drawPreview(const LevelData& level) {
    Batches batches;
    for (const auto& element : elementsOf(level)) {
        bake(element->content(), batches);
        free(element);
    }
    Group* picture = make<Group>();
    for (const auto& batch : batches) picture->addChild(batch);
    picture->setTouchable(false);
    return picture;
}

}  // namespace game
