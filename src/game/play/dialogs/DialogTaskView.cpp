#include "game/play/dialogs/DialogTaskView.h"

#include "game/board/pieces/TileFactory.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr Point ICON_PLACE{79, 76};
constexpr double ICON_SIZE = 140, MARK_SIZE = 68;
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
    {TileBubble, ui::bubble, -10},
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
    double x = place.x - ICON_PLACE.x - pitch * (std::ssize(goals) - 1) / 2;
    for (const Goal& goal : goals) {
        dialog->addChild(make<DialogTaskView>(goal, mark))->content()->setPosition(x, place.y);
        x += pitch;
    }
}

void DialogTaskView::build() {
    QuickView::build();
    drawGraphics(ui::order_bgMc1);
    createImage();
    addChild(
        makeText(join(_goal.goalCount), DeviceInfo::isPhone() ? 100 : 80,
                 {.x = 80, .y = 174, .align = Align::CENTER, .color = Style::COLOR_BROWN, .maxWidth = 140}));
    if (_mark == WITH_MARK) createMark();
}

void DialogTaskView::createImage() {
    const GoalIcon icon = iconOf(_goal.colorNum);
    Node* image = drawGraphics(icon.name);
    image->alignPivot();
    ImageUtil::scaleImage(image, ICON_SIZE + icon.extraSize);
    image->setPosition(ICON_PLACE + icon.shift);
    rotate(icon.degrees);
}

void DialogTaskView::createMark() {
    Node* mark = drawGraphics(_goal.grabbedDataCount >= _goal.goalCount ? ui::icon_On : ui::icon_off);
    mark->setSize(MARK_SIZE, MARK_SIZE);
    mark->setPosition(-26, -30);
}

}  // namespace game
