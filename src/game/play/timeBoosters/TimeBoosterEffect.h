#pragma once
#include "game/board/Cell.h"
#include "game/kit/views/QuickView.h"
#include "game/wallet/TimeBooster.h"

namespace game {

class Lift;
class Tile;

/// Chosen boosters arrive on the darkened board, which takes no touches meanwhile: two more moves fly to
/// their counter, rockets clear a row or a column. It ends by itself.
class TimeBoosterEffect : public QuickView {
public:
    static constexpr int EXTRA_MOVES = 2;

    TimeBoosterEffect(std::vector<TimeBooster::Id> boosters, Callback<> onComplete)
        : _boosters(std::move(boosters)), _onComplete(std::move(onComplete)) {}

private:
    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

    void place();
    void startMoves();
    void onMovesLanded(Node* counter);
    /// False when no piece is free for it.
    bool startLine(TimeBooster::Id id);
    void fireLine(Tile* tile, Cell cell, bool isVertical);
    void end();

    std::vector<TimeBooster::Id> _boosters;
    Callback<> _onComplete;
    Ref<Node> _overlay;
    Ref<Lift> _lift;  // of the counter
};

}  // namespace game
