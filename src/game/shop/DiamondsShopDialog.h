#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Not built yet: sells diamonds. A level stands still behind it.
class DiamondsShopDialog : public Dialog {};

}  // namespace game
