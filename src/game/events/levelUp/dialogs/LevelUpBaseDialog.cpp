#include "game/events/levelUp/dialogs/LevelUpBaseDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/events/levelUp/names/Sounds.h"
#include "game/events/levelUp/names/chest_ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

DialogLook LevelUpBaseDialog::look() const {
    return {.frame = {.width = WIDTH, .height = HEIGHT},
            .closedBy = ClosedBy::BACK_KEY,
            .isLockedUntilItStands = true,
            .library = eventLibrary(LevelUpManager::dialogSet())};
}

void LevelUpBaseDialog::adaptDialogSize() {
    const double top = DeviceInfo::safeZoneTop(), room = bannerTop() - top;
    const double scale = std::min(DeviceInfo::isPhone() ? 1.18 : 1.0, room / (HEIGHT + 2 * farther()));
    _panel->setScale(scale);
    _panel->setPosition((DeviceInfo::stageWidth() - WIDTH * scale) / 2, top + (room - HEIGHT * scale) / 2);
    own(DiamondsBehind::hold());
}

double LevelUpBaseDialog::farther() {
    constexpr double USUAL_HEIGHT = 2048, MOST = 120;
    return MOST * std::clamp((DeviceInfo::stageHeight() - USUAL_HEIGHT) / 1300, 0.0, 1.0);
}

void LevelUpBaseDialog::tweenDialog() {
    constexpr double LIGHT = 1.5;
    if (_light) {
        _light->setScale(0);
        tween(_light, 0.4).to(SCALE, LIGHT).ease("easeOutBack");
    }
    fadeIn(0.35);
}

void LevelUpBaseDialog::tweenPanelOut() { fadeOut(); }

Movie* LevelUpBaseDialog::addLight(MovieName light) { return _light = addLoop(panel(), light, MIDDLE); }

Movie* LevelUpBaseDialog::addLoop(Group* parent, MovieName name, Point place) {
    Movie* movie = parent->addChild(
        ImageUtil::createLoopPlayMovie(name, libraryDefault(), {.x = place.x, .y = place.y}));
    globalClock()->add(movie);
    return movie;
}

/// Every beat would be too much for the ear.
Movie* LevelUpBaseDialog::addChest(Group* parent, Point place) {
    constexpr int SILENT_BEATS = 4;
    Movie* chest = addLoop(parent, levelUp::chest_idle1, place);
    listen(chest->labelPassed, [this] {
        if (!isClosing() && !isLocked() && _beats++ % SILENT_BEATS == 0) playSound(levelUp::LUWingsS);
    });
    return chest;
}

SmartTextField* LevelUpBaseDialog::addWords(std::string_view text, double y, uint32_t color) {
    return addChild(
        makeTextAround({MIDDLE.x, y}, text, 96,
                       {.color = color, .maxWidth = 1240, .shadow = TextShadow{.alpha = 0.5, .y = 8}}));
}

}  // namespace game
