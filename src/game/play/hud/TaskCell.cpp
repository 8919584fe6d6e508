#include "game/play/hud/TaskCell.h"

#include "game/board/Goals.h"
#include "game/board/TileKind.h"
#include "game/board/pieces/TileFactory.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"
#include "game/play/names/common.h"

namespace game {

namespace {

const GoalPlate& goalPlate() {
    const LevelPanels& panels = levelLook().panels;
    if (DeviceInfo::isiPhoneX()) return panels.onNotchedPhone;
    return DeviceInfo::isPhone() ? panels.onPhone : panels.onTablet;
}

/// Where a goal doesn't look like its piece, or would be too large for its plate.
struct GoalIcon {
    int kind;
    std::optional<GraphicsName> picture = {};
    double extraSize = 0;  // on the plate of phones
    double rotation = 15.8;
};

constexpr GoalIcon GOAL_ICONS[] = {
    {TileBubble, common::bubble_task_icon, -20},
    {TileChocolate, common::chocolate, -34},
    {TileBomb1, common::bomb1},
    {TileBomb2, common::bomb2},
    {TileBomb3, common::bomb3},
    {TileDropDown2, common::dropDown2, -10},
    {TileBasket, common::basket_mc1, -20},
    {TileCandle, common::candle_task_icon},
    {TileBag, common::bag1_new, -24},
    {TileIceWall3, common::rock3, -34},
    {TileGift, common::present_icon_task, -10, 0},
    {TileSnowmanPlace, common::snowman1_e1, -10},
    {TileMinion, common::minion, -20},
    {TileApplePie, common::pie_el2, 0, 60.8},
    {TileGarlandHead, common::Garland_skein5},
    {TileBackSnowTask, common::match2Back, -34},
    {TileLockIceTask, common::lock3, -34},
};

GoalIcon goalIcon(int kind) {
    const auto* found = std::ranges::find(GOAL_ICONS, kind, &GoalIcon::kind);
    return found != std::end(GOAL_ICONS) ? *found : GoalIcon{kind, TileFactory::getTileStrByNum(kind)};
}

}  // namespace

TaskCell::TaskCell(const Goal& goal) : _colorNum(goal.colorNum), _goalsLeft(goal.goalsLeft()) {}

void TaskCell::build() {
    HudView::build();
    const GoalPlate& plate = goalPlate();
    drawGraphics(plate.back);
    createIcon(plate.icon, plate.iconSize);
    TextLook look{.x = plate.icon.x, .y = plate.numberY, .color = plate.numberColor, .maxWidth = 148};
    if (plate.numberColor == WHITE) look.shadow = ON_BLUE;
    _number = addChild(makeLabel(std::to_string(_goalsLeft), plate.numberSize, look));
}

void TaskCell::createIcon(Point place, double size) {
    const GoalIcon look = goalIcon(_colorNum);
    _icon = addChild(make<Group>());
    _icon->setPosition(place);
    const auto addLayer = [&](GraphicsName name) {
        Node* picture = _icon->addChild(drawGraphics(name));
        picture->alignPivot();
        ImageUtil::scaleImage(picture, size * (1 + look.extraSize / 164));
    };
    if (_colorNum == TileLockIceTask) addLayer(common::match1Back);  // clear ice alone can't be seen
    addLayer(*look.picture);
    rotate(look.rotation, _icon);
}

Point TaskCell::getFlyEndPoint() const { return content()->localToGlobal(_icon->position()); }

void TaskCell::show(const Goal& goal) {
    bump();
    if (_doneSign) return;
    _goalsLeft = goal.goalsLeft();
    if (_goalsLeft == 0) return showDoneSign();
    _number->setText(std::to_string(_goalsLeft));
}

void TaskCell::bump() {
    free(_bump);
    _icon->setScale(1);
    _bump = &tween(_icon, 0.15).to(SCALE, 1.15).repeat(2, true);
}

void TaskCell::showDoneSign() {
    playSound(TaskS);
    _doneSign = drawGraphics(common::icon_On);
    _doneSign->alignPivot();
    _doneSign->setPosition(_icon->x(), _number->y() + _number->height() / 2);
    _number = free(_number);
    _doneSign->setScale(0);
    tween(_doneSign, 0.5).to(SCALE, 1).ease("easeOutBack");
}

}  // namespace game
