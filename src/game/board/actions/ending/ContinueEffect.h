#pragma once
#include <array>

#include "game/board/BoardElement.h"

namespace game {

/// The player has bought five more moves. Their icon bounces over the darkened level and flies into the
/// counter, the moves come one by one, then the bombs that came with them, and the level goes on.
class ContinueEffect : public BoardElement {
public:
    ContinueEffect(std::array<int, 3> extraBombs, Node* icon) : _extraBombs(extraBombs), _icon(icon) {}

    void destroy() override;

private:
    void build() override;
    void addMove();
    void putNextBomb();
    void finish();

    // What is only seen.
    void darken();
    void liftCounter();
    void takeIcon();
    void bounceIcon();
    void flyIcon();
    void bumpCounter();

    std::array<int, 3> _extraBombs;  // still to be put, of each kind
    bool _hasBombs = _extraBombs != std::array<int, 3>{};
    Ref<Node> _icon, _counter;
    Ref<Group> _counterHome;
    int _counterDepth = 0;
};

}  // namespace game
