/*
 * Draws an event's lives with a countdown or a short text beside them, and redraws them when they
 * change. `draw` replaces the picture, notes which number it shows and then rebuilds the status.
 * Changes come in through `onChanged`, which compares the real count with the noted one, while
 * `playLoss` shows a wrong count for a moment and shuts `onChanged` out meanwhile. `drawLives`
 * needs no counter, so the shop draws with it too.
 */
#include "game/events/common/LivesCounter.h"

#include "engine/anim/Tween.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/common/LivesShop.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

namespace {

constexpr double X = 48;
constexpr Point PLATE{420, 130}, LIFE{62, 60};
constexpr double STATUS_X = 262, BESIDE_ROW = 570;
constexpr int STATUS_WIDTH = 260;
constexpr double GAP = 1.2;  // from one life of a row to the next, in sizes

// The scale comes from the width of `look.life` whatever picture is drawn, so the endless sign
// keeps its proportion to the life: at 200 wide and size 124 both get 0.62.
Image* drawLife(const LivesLook& look, PictureName name, double size) {
    Image* picture = ImageUtil::createNewImage(look.atlas, name);
    picture->alignPivot();
    picture->setScale(size / look.atlas->texture(look.life)->width());
    return picture;
}

}  // namespace

Group* drawLives(const EventLives* lives, const LivesLook& look, int count, double size, double numberSize,
                 bool isHeld) {
    Group* group = make<Group>();
    const int most = lives->rules().most;
    for (int i = 0; look.isRow && i < most; ++i) {
        Image* life = group->addChild(drawLife(look, look.life, size));
        // Centres the row on 0: with five lives of size 100 they stand at -240, -120, 0, 120 and
        // 240.
        life->setX((i - (most - 1) / 2.0) * GAP * size);
        if (i >= count) ImageUtil::setGreyColor(life);
    }
    // A row ends here, so it has neither a number nor the endless sign.
    if (look.isRow) return group;
    if (size > 0 && !isHeld) group->addChild(drawLife(look, look.life, size));
    if (lives->areUnlimited()) {
        group->addChild(drawLife(look, look.endless, size));
    } else if (numberSize > 0) {
        const Point place = look.isThin ? Point{0.34 * size, 0.14 * size} : Point{0, -size / 40};
        group->addChild(makeTextAround(place, join(count), numberSize, {.shadow = TextShadow{}}));
    }
    return group;
}

void LivesCounter::build() {
    QuickView::build();
    setPosition({X, DiamondsCounter::rowY()});
    drawGraphics(ui::ui_counter_bg);
    size(static_cast<int>(PLATE.x), static_cast<int>(PLATE.y));
    addIconButton(this, "lives", on<&LivesCounter::openShop>(this));
    draw(_lives->count());
    listen(_lives->changed, on<&LivesCounter::onChanged>(this));
    // The plus in the status depends on whether a shop is open, so both events must redraw it.
    listen(app()->buyLivesDialogShownEvent, on<&LivesCounter::drawStatus>(this));
    listen(app()->buyLivesDialogHiddenEvent, on<&LivesCounter::drawStatus>(this));
}

// The count is handed in, not read from the lives, because `playLoss` shows one more than there
// are.
void LivesCounter::draw(int count) {
    free(_life);
    _shownCount = count;
    _life = addChild(drawLives(_lives, _look, count, _look.sizeInCounter, 66));
    _life->setPosition(_look.isRow ? Point{PLATE.x / 2, LIFE.y} : LIFE);
    drawStatus();
}

/// Of a row it is only told when there are lives again, beside it.
void LivesCounter::drawStatus() {
    free(_status);
    _status = addChild(make<Group>());
    _status->setPosition(_look.isRow ? Point{BESIDE_ROW, LIFE.y} : Point{STATUS_X, LIFE.y});
    const double left = _lives->areUnlimited() ? _lives->unlimitedLeft() : _lives->untilNext();
    if (left > 0) {
        auto* timer = addChild(make<TimerElement>(
            TimerLook{.maxWidth = STATUS_WIDTH, .size = 62, .color = WHITE, .mode = TimerData::SHORT}));
        _status->addChild(timer->content())->setPosition(0, -34);
        timer->StartTimer(left);
        // No plus while the shop is open, since a tap would do nothing then.
        if (_look.isRow && !_lives->shop) addPlus();
    } else if (!_look.isRow) {
        _status->addChild(makeTextAround({0, 2}, getText(_look.allThere), 62, {.maxWidth = STATUS_WIDTH}));
    }
}

/// They are for sale, too.
void LivesCounter::addPlus() {
    constexpr int BESIDE_TIME = 184;
    constexpr double SIZE = 0.53;  // as beside the diamonds
    _status
        ->addChild(ImageCircleButton::create(GreenCircleButton, {.x = BESIDE_TIME, .icon = ui::icon_plus},
                                             on<&LivesCounter::openShop>(this)))
        ->setScale(SIZE);
}

/// The heart skips a beat, and has another number then.
void LivesCounter::onChanged() {
    constexpr double BEAT = 0.2, TURN = -7;
    if (_isLosing) return;
    // Something other than the number has changed, perhaps the endless time: redrawn without a
    // beat.
    if (_lives->count() == _shownCount) return draw(_shownCount);
    tween(_life, BEAT).to(SCALE, 1.1).to(ROTATION, toRadians(TURN)).ease("easeIn").onComplete(tied([this] {
        // `draw` puts a new picture in place of the tilted one, so it must take over the same
        // scale and rotation, or the heart would jump in mid-beat.
        draw(_lives->count());
        _life->setScale(1.1);
        _life->setRotation(toRadians(TURN));
        tween(_life, BEAT).to(SCALE, 1).to(ROTATION, 0).ease("easeIn");
    }));
}

// Expects that the life is gone already: with 3 left it shows 4 for 0.8 seconds, then 3, and lets
// one fall. The flag keeps a change in between from spoiling this.
void LivesCounter::playLoss() {
    constexpr double UNTIL_SEEN = 0.8;
    _isLosing = true;
    draw(_lives->count() + 1);
    after(UNTIL_SEEN, [this] {
        _isLosing = false;
        draw(_lives->count());
        // After `draw`, as it reads the new `_shownCount` and the place of the new picture.
        dropLife();
    });
}

void LivesCounter::dropLife() {
    constexpr double JUMP = 0.2, WAIT = 0.3, FALL = 26 / 60.0, DEPTH = 300;
    // In a row the life falls from the first grey place, whose index is the count: with 3 of 5
    // left that is (3 - 2) * 1.2 sizes right of the middle.
    const double shift = _look.isRow ? (_shownCount - (_lives->rules().most - 1) / 2.0) * GAP : 0;
    const Point place = _life->position() + Point{shift * _look.sizeInCounter, 0};
    Group* lost = addChild(make<Group>());
    lost->addChild(drawLife(_look, _look.life, _look.sizeInCounter));
    lost->addChild(makeTextAround({0, -6}, "-1", 60, {.shadow = TextShadow{}}));
    lost->setPosition(place);
    tween(lost, JUMP).to(SCALE, 1.5).ease("easeOutBack");
    tween(lost, FALL)
        .delay(JUMP + WAIT)
        .to(Y, place.y + DEPTH)
        .to(ROTATION, toRadians(22))
        .to(ALPHA, 0)
        .ease("easeIn")
        .onComplete(tied([lost] { free(lost); }));
}

void LivesCounter::openShop() {
    // `LivesShop` enters itself in `shop` and leaves it when destroyed, so a second tap opens no
    // second dialog.
    if (!_lives->shop) showDialog<LivesShop>(this, _lives, _look);
}

}  // namespace game
