#pragma once
#include "engine/gfx/Bitmap.h"
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "platform/Device.h"

namespace game {

/// A picture of so many pixels, on black, of an area of the object's own space. Without a GPU it is all
/// black.
Bitmap takeSnapshot(Node* object, const Rectangle& area, platform::Size pixels);

}  // namespace game
