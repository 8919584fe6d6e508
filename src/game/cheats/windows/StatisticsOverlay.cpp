/*
 * Shows a small panel of running costs and renews its text once a second. No pointer to it is
 * kept: it is found again by its name on the fps layer, which also prevents a second one. Drawing
 * counts the pictures, and each update takes that count as the frame rate and sets it back to 0.
 */
#include "game/cheats/windows/StatisticsOverlay.h"

#include "engine/Display.h"
#include "engine/gfx/TextureMemory.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "platform/Time.h"

namespace game {

namespace {

constexpr std::string_view STATISTICS = "statistics";
constexpr double STATISTICS_WIDTH = 420, STATISTICS_HEIGHT = 260, STATISTICS_MARGIN = 16;

Node* shownStatistics() { return app()->layers->fps->childByName(STATISTICS); }

int countLivingObjects() {
    int sum = 0;
    for (const auto& [name, count] : livingObjects()) sum += count;
    return sum;
}

}  // namespace

bool StatisticsOverlay::isShown() { return shownStatistics(); }

void StatisticsOverlay::show() {
    if (!isShown()) app()->layers->fps->addChild(make<StatisticsOverlay>());
}

void StatisticsOverlay::toggle() {
    if (Node* shown = shownStatistics())
        free(shown);
    else
        show();
}

void StatisticsOverlay::build() {
    Group::build();
    setName(STATISTICS);
    setTouchable(false);
    // Puts the panel flush with the right edge of the stage and halfway down.
    setPosition(DeviceInfo::stageWidth() - STATISTICS_WIDTH,
                (DeviceInfo::stageHeight() - STATISTICS_HEIGHT) / 2);
    addChild(make<Quad>(STATISTICS_WIDTH, STATISTICS_HEIGHT, 0x000000))->setAlpha(0.6);
    _text = addChild(make<TextField>("", TextFormat{.size = 44, .horizontal = Align::START}));
    _text->setPosition(STATISTICS_MARGIN, STATISTICS_MARGIN);
    // The count of pictures is a rate only because the timer fires every 1000 ms; with another
    // interval it would have to be divided.
    _timer = global<platform::Time>()->every(1000, on<&StatisticsOverlay::update>(this));
    // Fills the panel at once instead of leaving it empty for the first second. The frame rate
    // starts from 0.
    update();
}

void StatisticsOverlay::draw(Painter& painter, const DrawState& outer) {
    ++_pictures;
    Group::draw(painter, outer);
}

void StatisticsOverlay::update() {
    _text->setText(join(std::exchange(_pictures, 0), " fps\n", global<Display>()->painter().calls().size(),
                        " draw calls\n", std::round(textureMemory()), " MiB textures\n", countLivingObjects(),
                        " objects"));
}

}  // namespace game
