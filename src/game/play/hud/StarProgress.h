#pragma once
#include "game/play/hud/HudView.h"

namespace game {

/// The bar that fills as the level goes on, and the three stars that light up along it.
class StarProgress : public HudView {
public:
    /// Those that shine.
    int starCount() const { return _starCount; }
    /// Whatever the score, for the rest of the level.
    void setThreeStars();

protected:
    void build() override;

private:
    void drawBar();
    void update();
    void drawStar(int index, PictureName half);
    void light(int index);

    Ref<Node> _fill;
    Ref<Tween> _filling;
    std::array<Ref<Group>, 3> _stars;
    int _starCount = 0;
};

}  // namespace game
