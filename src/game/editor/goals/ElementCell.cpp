/*
 * Shows one kind of piece with its picture and, depending on the kind, step buttons with a count,
 * a check box, or both. A change is written straight into the level, then show redraws the cell
 * and changeCountEvent tells listeners. The goal's count lives in elementTasks, while availability
 * lives in a goal switch or, for kinds without one, in the level's colors.
 */
#include "game/editor/goals/ElementCell.h"

#include "game/board/pieces/TileFactory.h"
#include "game/board/pieces/names/common.h"
#include "game/editor/goals/GoalSwitches.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/common.h"

namespace game {

namespace {

constexpr double MIDDLE = 30, PICTURE_Y = 216, CHECK_BOX_Y = 286;

PictureName pictureOf(int kind) {
    switch (kind) {
        case TileBaseCone:
            return common::cone;
        case TileChocolate:
            return common::chocolate;
        case TileApplePie:
            return common::pie_el2;
        case TileGarlandHead:
            return common::Garland_skein5;
        case TileMinion:
            return common::minion;
        case TileBackSnowTask:
            return common::match2Back;
        case TileLockIceTask:
            return common::lock3;
        default:
            return TileFactory::traitsOf(kind).image;
    }
}

}  // namespace

/// The others are goals where they stand, if at all.
bool ElementCell::hasCount() const { return _kind != TileCup && !goalSwitch(_level, _kind); }
// A color has both, the cup and the kinds with a switch only the box, and others only the count.
bool ElementCell::hasCheckBox() const { return !hasCount() || isColor(_kind); }

void ElementCell::build() {
    createContent(nullptr, _place);
    if (hasCount()) {
        addStepButtons(*this, {.name = join("goal ", _kind), .minus = {0, 0}, .plus = {0, 108}},
                       on(this, [this](int step) { setCount(std::max(0, count() + step)); }));
        _count = addChild(makeTextAround({MIDDLE, 84}, "", 36, {.maxWidth = 80}));
    }
    _picture = addChild(ImageUtil::createNewImage(commonAtlas(), pictureOf(_kind)));
    _picture->alignPivot();
    ImageUtil::scaleImage(_picture, 72);
    _picture->setPosition(MIDDLE, PICTURE_Y);
    show();
}

void ElementCell::show() {
    if (_count) _count->setText(std::to_string(count()));
    if (!hasCheckBox()) return;
    _picture->setAlpha(isAvailable() ? 1 : 0.3);
    // Which art the button gets is chosen as it is made, so each redraw replaces the button.
    free(_checkBox);
    _checkBox = addChild(make<TouchButton>(isAvailable() ? editorArt::checkFrame2 : editorArt::checkFrame1,
                                           PictureName{}, Point{MIDDLE, CHECK_BOX_Y},
                                           on<&ElementCell::switchAvailability>(this), editorAtlas()));
    _checkBox->setScale(1.4);
    _checkBox->setName(join("goal ", _kind));
}

int ElementCell::count() const {
    const auto task = std::ranges::find(_level.elementTasks, _kind, &ElementTask::colorNum);
    return task == _level.elementTasks.end() ? 0 : task->count;
}

// Zero removes the goal, which count() then reports as 0; other counts change the goal or append a
// new one.
void ElementCell::setCount(int count) {
    const auto task = std::ranges::find(_level.elementTasks, _kind, &ElementTask::colorNum);
    if (count == 0)
        std::erase_if(_level.elementTasks, [this](const ElementTask& old) { return old.colorNum == _kind; });
    else if (task == _level.elementTasks.end())
        _level.elementTasks.push_back({_kind, count});
    else
        task->count = count;
    show();
    changeCountEvent.dispatch();
}

bool ElementCell::isAvailable() const {
    if (const bool* isGoal = goalSwitch(_level, _kind)) return *isGoal;
    return std::ranges::count(_level.colors, _kind);
}

// Without a switch, an erase that removes nothing means that the color was off, so it is added.
// The sort by text puts 10 before 2.
void ElementCell::switchAvailability() {
    if (bool* isGoal = goalSwitch(_level, _kind))
        *isGoal = !*isGoal;
    else if (std::erase(_level.colors, _kind) == 0)
        _level.colors.push_back(_kind);
    // As texts: that is how all levels have them.
    std::ranges::sort(_level.colors, {}, [](int color) { return std::to_string(color); });
    show();
    // A kind switched off loses its goal too. setCount redraws and dispatches by itself, hence the
    // return, which keeps it to one event.
    if (!isAvailable() && count() > 0) return setCount(0);
    changeCountEvent.dispatch();
}

}  // namespace game
