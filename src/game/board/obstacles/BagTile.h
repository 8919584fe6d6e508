#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// A chest: one hit takes its chains, one its lock, and the third opens it and sends it to its goal.
class BagTile : public Tile {
public:
    static constexpr int COUNT = 3;

    using Tile::Tile;

    int matchedCount() const { return _matchedCount; }
    void onHit(const Hit& hit) override;
    void onLevelCreated() override;

private:
    void createImage() override;
    Movie* showStage(Movie* movie);
    void showNextStage();
    void open();
    void leave();

    int _matchedCount = 0;
    Weak<Movie> _movie;
    Weak<Group> _blicks;
};

/// One of the sparkles on a chest.
class TreasuryBlick : public BoardElement {
public:
    explicit TreasuryBlick(Point place) : _place(place) {}

private:
    void build() override;
    void step() override;
    void play(size_t phaseNum);

    Point _place;
    size_t _phaseNum = 0;
    double _time = 0, _seconds = 0;
};

}  // namespace game
