#pragma once
#include "project/dialog/Dialog.h"

namespace game {

/// Offers a game without adverts.
class NoAdsDialog : public Dialog {};

}  // namespace game
