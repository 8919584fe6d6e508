#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: loads pictures of people.
class ImageLoader : public Object {};

}  // namespace game
