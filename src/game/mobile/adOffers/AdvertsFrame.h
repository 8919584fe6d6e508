#pragma once
#include "game/kit/dialogs/DialogLook.h"
#include "game/mobile/names/ui.h"

namespace game {

/// For offers about adverts: an emblem, words below it, and a button on the lower edge.
inline constexpr DialogFrame ADVERTS_FRAME{ui::ui_adverts_bgMc, 930, 956};
inline constexpr Point ADVERTS_EMBLEM{465, 290};

}  // namespace game
