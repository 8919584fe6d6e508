#include "game/kit/texts/Style.h"

#include "core/Context.h"
#include "engine/text/Font.h"
#include "game/kit/device/DeviceAdapt.h"

namespace game {

void Style::init() { core::singleton<engine::FontRegistry>()->designScale = DeviceAdapt::multiply(); }

void Style::setFontMain(engine::Font* font) { font->setBaseline(40); }

}  // namespace game
