/*
 * Builds and moves what the frameless chest dialogs have in common. While a dialog is filled, its
 * parts are noted in two lists: figures, which grow and shrink, and lines, which slide. The way in
 * and the way out run over these lists, so a part that is in neither stays as it is. The ends of
 * both movements are timed by the constants below, not by the tweens themselves.
 */
#include "game/events/levelUp/dialogs/LevelUpBaseDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/events/levelUp/names/Sounds.h"
#include "game/events/levelUp/names/chest_ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double GROWING = 0.4, SLIDING = 0.2;

}  // namespace

DialogLook LevelUpBaseDialog::look() const {
    return {.frame = {.width = WIDTH, .height = HEIGHT},
            .closedBy = ClosedBy::BACK_KEY,
            .isLockedUntilItStands = true,
            .library = eventLibrary(LevelUpArt::dialogSet())};
}

void LevelUpBaseDialog::adaptDialogSize() {
    const double top = DeviceInfo::safeZoneTop(), room = bannerTop() - top;
    // The words move up and the button moves down by farther(), so the height needed grows by
    // twice that. With farther() at 120 it is 1880, and a room of 1692 gives a scale of 0.9.
    const double scale = std::min(DeviceInfo::isPhone() ? 1.18 : 1.0, room / (HEIGHT + 2 * farther()));
    _panel->setScale(scale);
    _panel->setPosition((DeviceInfo::stageWidth() - WIDTH * scale) / 2, top + (room - HEIGHT * scale) / 2);
    own(DiamondsBehind::hold());
}

double LevelUpBaseDialog::farther() {
    constexpr double USUAL_HEIGHT = 2048, MOST = 120;
    // A stage height of 2698 is halfway and gives 60; from 3348 on it stays at 120.
    return MOST * std::clamp((DeviceInfo::stageHeight() - USUAL_HEIGHT) / 1300, 0.0, 1.0);
}

/// The chest grows out of its light, and the words slide in from above and below.
void LevelUpBaseDialog::tweenDialog() {
    for (Node* figure : _figures) {
        // The scale is read before it is set to 0, so that each figure returns to its own, such as
        // 1.5 for the light.
        const double scale = figure->scaleX();
        figure->setScale(0);
        tween(figure, GROWING).to(SCALE, scale).ease("easeOutBack");
    }
    for (Node* line : _lines) {
        const double y = line->y();
        line->setY(outside(line));
        line->setAlpha(0);
        // Starts at 0.3 seconds and ends at 0.5, just when onDialogShowEnd is called.
        tween(line, SLIDING).to(Y, y).to(ALPHA, 1).delay(GROWING - SLIDING / 2).ease("easeOut");
    }
    after(GROWING + SLIDING / 2, on<&LevelUpBaseDialog::onDialogShowEnd>(this));
}

void LevelUpBaseDialog::tweenPanelOut() {
    sendLinesAway();
    for (Node* figure : _figures) {
        // A figure may still be growing or hovering, and that must not work against the shrinking.
        globalClock()->removeTweens(figure);
        tween(figure, GROWING).to(SCALE, 0).ease("easeInBack");
    }
    after(GROWING, on<&LevelUpBaseDialog::onRemove>(this));
}

void LevelUpBaseDialog::sendLinesAway() {
    // The list is emptied as it is read, so a second call, when the dialog closes after its lines
    // have already gone, finds nothing to free twice.
    for (Node* line : std::exchange(_lines, {})) {
        globalClock()->removeTweens(line);
        tween(line, SLIDING).to(Y, outside(line)).to(ALPHA, 0).onComplete(tied([line] { free(line); }));
    }
}

void LevelUpBaseDialog::removeAfterFlight() {
    constexpr double UNTIL_IT_STANDS = 1.2;
    // Names the base class on purpose: the derived dialogs call this from their own onRemove,
    // which would otherwise run again and again.
    after(UNTIL_IT_STANDS, [this] { EventDialog::onRemove(); });
}

/// Beyond the edge of the screen that is nearer.
double LevelUpBaseDialog::outside(const Node* line) {
    constexpr double BELOW = 900;
    // Words at 270 go to -270, and a button at 1500 goes to 2400.
    return line->y() < MIDDLE.y ? -line->y() : line->y() + BELOW;
}

Movie* LevelUpBaseDialog::addLight(MovieName light) {
    Movie* movie = addFigure(addLoop(panel(), light, MIDDLE));
    movie->setScale(1.5);
    return movie;
}

Movie* LevelUpBaseDialog::addLoop(Group* parent, MovieName name, Point place) {
    Movie* movie = parent->addChild(
        ImageUtil::createLoopPlayMovie(name, libraryDefault(), {.x = place.x, .y = place.y}));
    globalClock()->add(movie);
    return movie;
}

/// Every beat would be too much for the ear.
Movie* LevelUpBaseDialog::addChest(Point place) {
    constexpr int SILENT_BEATS = 4;
    Movie* chest = addFigure(addLoop(panel(), levelUp::chest_idle1, place));
    listen(chest->labelPassed, [this] {
        // Beats are counted only while the dialog stands unlocked, so the first of them is heard,
        // and then the fifth and the ninth.
        if (!isClosing() && !isLocked() && _beats++ % SILENT_BEATS == 0) playSound(levelUp::LUWingsS);
    });
    return chest;
}

SmartTextField* LevelUpBaseDialog::addWords(std::string_view text, double y, uint32_t color) {
    return addSliding(addChild(
        makeTextAround({MIDDLE.x, y}, text, 96,
                       {.color = color, .maxWidth = 1240, .shadow = TextShadow{.alpha = 0.5, .y = 8}})));
}

void LevelUpBaseDialog::addWayOn(const std::string& text, double width, double textWidth) {
    addSliding(addButton(GreenLargeButton,
                         {.y = WAY_ON + farther(), .text = text, .width = width, .maxTextWidth = textWidth},
                         on<&LevelUpBaseDialog::forceClose>(this)));
}

}  // namespace game
