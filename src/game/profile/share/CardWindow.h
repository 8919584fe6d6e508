#pragma once
#include <optional>

#include "engine/gfx/Bitmap.h"
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"

namespace game {

/// The opening in the frame of a shared card, and what of the screen is seen through it.
class CardWindow {
public:
    CardWindow() = delete;

    static constexpr Rectangle AREA{66, 74, 1106, 980};

    /// What of the source fills it, in the source's space: life-size around the focus, or else as much of its
    /// middle as has the opening's shape.
    static Rectangle viewOf(const Rectangle& source, const std::optional<Rectangle>& focus, Point stageSize);
    static Bitmap photograph(Node* source, const Node* focus, Point offset);
};

}  // namespace game
