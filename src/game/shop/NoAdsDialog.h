#pragma once
#include "game/kit/dialogs/Dialog.h"

namespace game {

/// Offers a game without adverts.
class NoAdsDialog : public Dialog {};

}  // namespace game
