#pragma once
#include "game/app/Framework.h"

namespace game {

/// Loads pictures of people.
class ImageLoader : public Object {};

}  // namespace game
