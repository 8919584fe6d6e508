#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

class GarlandHeadTile;
class TileMatrix;

/// A length of a garland's rope. It passes every hit on to its reel; one without a reel stays for ever.
class GarlandTailTile : public Tile {
public:
    explicit GarlandTailTile(const TileSetup& setup)
        : Tile(setup), _garlandIndex(setup.garlandIndex), _positionIndex(setup.positionIndex) {}

    GarlandHeadTile* garlandHead() const { return _head; }

    void onHit(const Hit& hit) override;
    TileSetup describe() const override;

protected:
    void createImage() override;

private:
    friend class GarlandHeadTile;
    enum Shape { STRAIGHT, TURN, END };

    /// The sides on which the rope comes from the reel and goes on; the last piece goes on to ALL.
    void layBetween(Direction previous, Direction next);
    void playHitAnim(bool becomesEnd);
    void playRemoval();
    void refreshTile();
    Shape shape() const;
    MovieName movieName(std::string_view ending) const;
    void replaceMovie(Movie* movie);

    int _garlandIndex, _positionIndex;
    Weak<GarlandHeadTile> _head;
    Direction _previous = Direction::DOWN, _next = Direction::UP;
    int _subColorShift = 0;  // the lights of a white garland move on with every tug
    Ref<Movie> _movie;
};

/// The reel of a garland. Each hit on any piece, one a wave, winds in the far end of the rope; the hit after
/// the last takes the reel. Lines must have the colour on its hub, unless it is white.
class GarlandHeadTile : public Tile {
public:
    static constexpr int ANY_COLOR = 4;

    explicit GarlandHeadTile(const TileSetup& setup)
        : Tile(setup), garlandIndex(setup.garlandIndex), _color(std::clamp(setup.colorNum, 0, ANY_COLOR)) {}

    int garlandIndex;
    int color() const { return _color; }
    /// From the reel outwards.
    const std::vector<Ref<GarlandTailTile>>& rope() const { return _rope; }
    const Tile* getLastTile() const;

    /// Takes the tails of its index that belong to nobody yet.
    void findRope(const TileMatrix& tiles);

    void onHit(const Hit& hit) override;
    void onLevelCreated() override;
    void onWaveEnded() override { _isHit = false; }
    TileSetup describe() const override;

    // The editor's.
    void addTailTile(GarlandTailTile* tail);
    /// Answers with the cells of what was cut off, from the far end.
    std::vector<Cell> removeTailFrom(const GarlandTailTile* first);
    void changeColor();
    void setSelected(bool isSelected);

protected:
    void createImage() override;

private:
    bool isCanBeHitByColor(int colorNum) const;
    void windIn();
    void whirlAway();
    void leave();
    void refreshTiles();
    void showReel();
    void playReel(std::string_view ending);
    std::string reelName() const;

    int _color;
    std::vector<Ref<GarlandTailTile>> _rope;
    bool _isHit = false;
    Ref<Image> _backRope, _selection;
    Ref<Node> _reel;
};

}  // namespace game
