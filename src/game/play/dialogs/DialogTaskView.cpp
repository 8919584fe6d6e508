#include "game/play/dialogs/DialogTaskView.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/pieces/TileFactory.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/dialogs/names/ui.h"

namespace game {

namespace {

constexpr double MARK_SIZE = 68, LARGER_ON_PHONES = 1.25;
constexpr double PITCH = 182, NARROW_PITCH = 164;
constexpr int MOST_AT_FULL_PITCH = 4;

struct GoalIcon {
    int kind;
    GraphicsName name;
    double extraSize = 0;
    Point shift = {};
    double degrees = 15;
};

/// All others look as they do on the board.
constexpr GoalIcon GOAL_ICONS[] = {
    {TileBubble, ui::bubble_task_icon, -10},
    {TileCandle, ui::candle_task_icon},
    {TileGift, ui::present_icon_task, 0, {}, 0},
    {TileSnowmanPlace, ui::snowman1_e1, -10, {-10, 0}},
    {TileMinion, ui::minion_sprite},
    {TileBasket, ui::basket_mc1, -20},
    {TileBag, ui::bag, -10},
    {TileApplePie, ui::pie_el2, -5, {0, 10}},
    {TileIceWall3, ui::rock3, -36},
    {TileChocolate, ui::chocolate, -36},
    {TileBackSnowTask, ui::match2Back, -36},
    {TileLockIceTask, ui::lock3, -36},
};

GoalIcon iconOf(int kind) {
    const auto* found = std::ranges::find(GOAL_ICONS, kind, &GoalIcon::kind);
    return found != std::end(GOAL_ICONS) ? *found : GoalIcon{kind, TileFactory::getTileStrByNum(kind)};
}

}  // namespace

void DialogTaskView::createRow(View* dialog, const std::vector<Goal>& goals, Point place, Mark mark) {
    const double pitch = goals.size() > MOST_AT_FULL_PITCH ? NARROW_PITCH : PITCH;
    double x = place.x - levelLook().goal.icon.x - pitch * (std::ssize(goals) - 1) / 2;
    for (const Goal& goal : goals) {
        dialog->addChild(make<DialogTaskView>(goal, mark))->content()->setPosition(x, place.y);
        x += pitch;
    }
}

void DialogTaskView::build() {
    QuickView::build();
    const LevelLook& look = levelLook();
    if (_mark == STILL_MISSING && !isMet() && !look.missing.empty())
        drawAni(look.missing, LOOP, {.library = look.library()});
    drawGraphics(look.goal.back, {.library = look.library()});
    createImage();
    if (_mark != STILL_MISSING || !isMet()) createNumber();
    if (_mark == WITH_MARK || (_mark == STILL_MISSING && isMet())) createMark();
}

void DialogTaskView::createNumber() {
    const GoalPlate& plate = levelLook().goal;
    const int count = _mark == STILL_MISSING ? _goal.goalCount - _goal.grabbedDataCount : _goal.goalCount;
    addChild(makeText(join(count), plate.numberSize * (DeviceInfo::isPhone() ? LARGER_ON_PHONES : 1),
                      {.x = plate.icon.x,
                       .y = plate.numberY,
                       .align = Align::CENTER,
                       .color = plate.numberColor,
                       .maxWidth = plate.iconSize}));
}

void DialogTaskView::createImage() {
    const GoalIcon icon = iconOf(_goal.colorNum);
    const bool isEventElement = loc() && loc()->setup.eventElementId == _goal.colorNum;
    const GraphicsLook boardArt{.library = app()->gameLib, .atlas = commonAtlas()};
    const auto addLayer = [&](GraphicsName name) {
        Node* image = drawGraphics(name, isEventElement ? boardArt : GraphicsLook());
        image->alignPivot();
        ImageUtil::scaleImage(image, levelLook().goal.iconSize + icon.extraSize);
        image->setPosition(levelLook().goal.icon + icon.shift);
        rotate(icon.degrees);
    };
    if (_goal.colorNum == TileLockIceTask) addLayer(ui::match1Back);  // clear ice alone can't be seen
    addLayer(icon.name);
}

void DialogTaskView::createMark() {
    Node* mark = drawGraphics(isMet() ? ui::icon_On : ui::icon_off);
    mark->setSize(MARK_SIZE, MARK_SIZE);
    const GoalPlate& plate = levelLook().goal;
    mark->setPosition(_mark == STILL_MISSING ? Point{plate.icon.x - MARK_SIZE / 2, plate.numberY}
                                             : Point{-26, -30});
}

}  // namespace game
