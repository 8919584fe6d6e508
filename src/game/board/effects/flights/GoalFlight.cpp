#include "game/board/effects/flights/GoalFlight.h"

#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {
namespace {

/// To the left or to the right by chance, but never out of the screen.
Point middleOfBow(Point from, Point to) {
    constexpr double MARGIN = 100;
    Chance& chance = loc()->showChance;
    const int side = chance.coin() ? 1 : -1;
    const Point half = (from + to) * 0.5;
    const double bow = (to - from).length() * chance.between(10, 35) / 100 * side;
    const bool hasRoom = half.x + bow > MARGIN && half.x + bow < DeviceInfo::stageWidth() - MARGIN;
    return half + Point{hasRoom ? bow : -bow, 0};
}

}  // namespace

/// Gives the place to land on, if there is to be a flight.
std::optional<Point> GoalFlight::count(int kind) {
    Goals& goals = *loc()->goals;
    const Goal* goal = goals.find(kind);
    if (!goal) return {};
    // Of the obstacles, only these two bring the stars nearer.
    if (goal->isElement || kind == TileGarlandHead || kind == TileApplePie)
        goals.addCountToElementTask(kind, Goals::DATA);
    else
        goals.addCountToOtherTask(kind, 1, Goals::DATA);

    std::optional<Point> to;
    if (hasShow() && loc()->panels && !loc()->countsAtOnce())
        to = loc()->panels->getElementTaskPosByColor(kind);
    if (!to) goals.addCountToElementTask(kind, Goals::VIEW);
    return to;
}

void GoalFlight::build() {
    BoardElement::build();
    Group* layer = loc()->layers->gameMenu;
    createContent(layer, layer->globalToLocal(loc()->toScreen(_route.from)));
    content()->setTouchable(false);
    createImage();
    after(_pace.delay, on<&GoalFlight::takeOff>(this));
}

void GoalFlight::takeOff() {
    const Point from = content()->position(), to = content()->parent()->globalToLocal(_route.to);
    const double seconds = (to - from).length() / _pace.speed;
    tween(content(), seconds, globalClock())
        .along(Path({middleOfBow(from, to), to}))
        .ease(_pace.easing)
        .onComplete(on<&GoalFlight::land>(this));
    onTakeOff(seconds);
}

void GoalFlight::land() {
    destroy();
    loc()->goals->addCountToElementTask(_route.goal, Goals::VIEW);
}

}  // namespace game
