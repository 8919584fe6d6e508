#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Not built yet: offers a game without adverts.
class NoAdsDialog : public Dialog {};

}  // namespace game
