/*
 * Gives the font registry the device's scale factor and sets the main font's baseline.
 */
#include "project/data/Style.h"

#include "core/Context.h"
#include "engine/text/Font.h"
#include "teskFramework/util/DeviceAdapt.h"

namespace game {

void Style::init() { core::singleton<engine::FontRegistry>()->designScale = DeviceAdapt::multiply(); }

void Style::setFontMain(engine::Font* font) { font->setBaseline(40); }

}  // namespace game
