#pragma once
#include "game/events/common/LivesLook.h"
#include "game/events/expedition/names/expedition_ui.h"
#include "game/kit/buttons/glossy/ButtonKinds.h"
#include "game/kit/dialogs/DialogLook.h"

/// What all dialogs of the expedition have in common: rooms behind a rim of ice, with a board for the title.
namespace game {

inline constexpr LargeButtonColor GREEN_ICE{expedition::btn_green_el1, expedition::btn_green_el2, 0x7F997F};
inline constexpr LargeButtonColor BLUE_ICE{expedition::btn_blue_el1, expedition::btn_blue_el2, 0x7F99E5};
inline constexpr uint32_t ICE_BROWN = 0x8A4A1C;

DialogLook expeditionDialog(StaticMovieName frame, double width, double height, std::string title = {});

/// The lives are picks.
LivesLook expeditionLivesLook();

}  // namespace game
