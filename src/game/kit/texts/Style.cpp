#include "game/kit/texts/Style.h"

#include "engine/text/Font.h"

namespace game {

void Style::setFontMain(engine::Font* font) { font->setBaseline(40); }

}  // namespace game
