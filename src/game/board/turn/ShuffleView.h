#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// Tells the player that the board is being shuffled: a banner under bunting drops in over a shadow that
/// takes all touches.
class ShuffleView : public BoardElement {
public:
    static constexpr double SHOW_TIME = 24 / 30.0, HIDE_TIME = 26 / 30.0;

    void hide();

protected:
    void build() override;

private:
    Group* createBunting();
    Group* createBanner();
    void dropIn(Node* part, std::array<double, 3> stops);

    Ref<Node> _backdrop, _bunting, _banner;
};

}  // namespace game
