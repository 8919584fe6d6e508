#pragma once
#include "game/play/hud/HudView.h"

namespace game {

/// The banner that comes in from the left to say that five moves are left. It ends by itself.
class InfoTipAnd5Moves : public HudView {
protected:
    void build() override;
};

}  // namespace game
