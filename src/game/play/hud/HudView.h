#pragma once
#include "game/kit/texts/TextLook.h"
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// Something around the board: it draws from the level's art, and stands still during a pause.
class HudView : public QuickView {
protected:
    static constexpr TextShadow ON_BLUE{.color = 0x0173C5, .alpha = 1, .y = 4};

    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

    /// White and centred on its x, in the level's own font.
    static SmartTextField* makeLabel(std::string_view text, double size, TextLook look);
};

}  // namespace game
