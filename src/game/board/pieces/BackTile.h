#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// What a cell's floor is made of.
struct Floor {
    static constexpr int BUBBLE_GENERATOR = 3;

    int matchNum = 0;  // layers of snow, or a bubble generator
    bool hasChocolate = false;
    bool hasDropDownPlace = false;  // an inner chimney

    bool hasSnow() const { return matchNum == 1 || matchNum == 2; }
    bool isBubbleGenerator() const { return matchNum == BUBBLE_GENERATOR; }
    bool operator==(const Floor&) const = default;
};

/// The floor of one cell. It stays when its piece goes, and gives up its snow and chocolate then.
class BackTile : public BoardElement, public Floor {
public:
    explicit BackTile(Cell cell, const Floor& floor = {}) : Floor(floor), cell(cell) {}

    const Cell cell;

    /// Takes a layer of snow and the chocolate, and counts them. The last snow may free a gift.
    void makeMatch();
    /// There is never more than one layer.
    void putAChocolate();
    void destroyAChocolate();  // it doesn't count
    /// An item leaves through its inner chimney.
    void playChimney(MovieName exit);
    /// It lights up for a moment: a blast reaches it.
    void showBoosterArea();

protected:
    void build() override;

private:
    void drawSnow();
    void drawGenerator();
    void drawChimney();
    Image* addCover(PictureName name);
    void takeSnow();
    void takeChocolate();

    Ref<Group> _cover;  // above the gifts, below the pieces
    Ref<Image> _snow, _chocolate, _highlight;
    Ref<Movie> _chimney;
    Ref<DelayedCall> _chimneyRest;
};

}  // namespace game
