#pragma once
#include "game/events/expedition/run/BlockFace.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// A block in front of a closed room. Its place is the middle of its cell.
class ExpeditionBlock : public QuickView {
public:
    static constexpr double SIZE = 252;

    ExpeditionBlock(int number, BlockFace face) : _number(number), _face(std::move(face)) {}

    EventSender<int> tapped{this};

    /// The pick hits it, and it bursts: what it has hidden is seen for a moment. From now on it takes no
    /// taps.
    void breakApart(Callback<> done);
    /// Three times, as one of those that are in the way.
    void blink();
    /// As the one to try.
    void pulse();

private:
    void build() override;
    void wait();
    void burst(Callback<> done);
    void showTreasure(const Callback<>& done);
    Movie* play(MovieName name, Play play, const AniLook& look = {});

    int _number;
    BlockFace _face;
    Ref<Movie> _waiting;
    Ref<Node> _treasure, _button;
};

}  // namespace game
