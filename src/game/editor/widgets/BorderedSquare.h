#pragma once
#include "engine/scene/Group.h"
#include "engine/scene/Mesh.h"
#include "game/app/Framework.h"

namespace game {

/// Calm and dark, so that the board stands out.
struct EditorColors {
    static constexpr uint32_t FILL = 0x1F2433, GROUND = 0x1A2658, LINE = 0x33458A, FRAME = 0x5A70B8;
};

struct BorderedSquareLook {
    uint32_t color = 0x3F3F3F;
    double alpha = 0.5;  // of the fill; the border is opaque
    uint32_t borderColor = 0xC4C4C4;
    bool isTouchable = false;  // touches end at it
};

/// A flat area with a thin light border: the ground of nearly all that the editor shows. It needs no
/// pictures, so it can be shown on every screen.
class BorderedSquare : public Group {
public:
    static constexpr double BORDER = 3;  // a pixel at least, also on small screens

    explicit BorderedSquare(Point size, const BorderedSquareLook& look = {}) : _size(size), _look(look) {}

    void setColor(uint32_t color) { _fill->setColor(color); }

protected:
    void build() override;

private:
    Point _size;
    BorderedSquareLook _look;
    Ref<Quad> _fill;
};

}  // namespace game
