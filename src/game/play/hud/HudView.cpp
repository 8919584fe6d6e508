#include "game/play/hud/HudView.h"

#include "game/app/Application.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void HudView::build() {
    _atlasDefault = commonAtlas();
    _libraryDefault = app()->gameLib;
    _jugglerDefault = levelClock();
    QuickView::build();
}

SmartTextField* HudView::makeLabel(std::string_view text, double size, TextLook look) {
    look.align = Align::CENTER;
    look.font = TextUtil::GAMEPLAY;
    return makeText(text, size, look);
}

}  // namespace game
