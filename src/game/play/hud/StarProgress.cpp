#include "game/play/hud/StarProgress.h"

#include "game/board/GameLocation.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/play/hud/Stars.h"
#include "game/play/names/common.h"

namespace game {

namespace {

constexpr double BAR_LENGTH = 1064, FILL_SPEED = 270;  // units a second

}  // namespace

void StarProgress::build() {
    HudView::build();
    setPosition({260, 10 + DeviceInfo::safeZoneTop()});
    drawBar();
    const Stars stars{*loc()};
    for (int i = 0; i < 3; ++i) {
        _stars[i] = addChild(make<Group>());
        _stars[i]->setPosition(BAR_LENGTH * stars.partOf(stars.thresholds[i]) - 22, 22);
        drawStar(i, common::star_off);
    }
    listen(loc()->scoreChangedEvent, on<&StarProgress::update>(this));
    listen(loc()->goals->elementGrabbed, on<&StarProgress::update>(this));
    listen(loc()->completedEvent, [this] {  // a star that lit up later would not be given
        stopListening(loc()->scoreChangedEvent);
        stopListening(loc()->goals->elementGrabbed);
    });
}

void StarProgress::drawBar() {
    const auto stretch = [&](PictureName name, int x, int y, double length) {
        drawGraphics(name)->setWidth(length);
        return move(x, y);
    };
    stretch(common::progres_b_e6, 9, 9, BAR_LENGTH);
    _fill = stretch(common::progres_b_e2, 8, 9, 0);
    stretch(common::progres_b_e1_2, 26, 0, BAR_LENGTH - 34);
    drawGraphics(common::progres_b_e1);
    addChild(ImageUtil::createNewImage(commonAtlas(), common::progres_b_e1, {.x = 1082, .scaleX = -1}));
}

void StarProgress::drawStar(int index, PictureName half) {
    Group* star = _stars[index];
    star->removeChildren(Then::DISPOSE);
    star->addChild(ImageUtil::createNewImage(commonAtlas(), half, {.x = -27, .y = -35}));
    star->addChild(ImageUtil::createNewImage(commonAtlas(), half, {.x = 27, .y = -35, .scaleX = -1}));
}

void StarProgress::update() {
    const Stars stars{*loc()};
    const double length = BAR_LENGTH * stars.partOf(stars.progress);
    free(_filling);
    _filling =
        &tween(_fill, std::max(0.0, length - _fill->width()) / FILL_SPEED).to(WIDTH, length).ease("linear");
    while (_starCount < stars.count()) light(_starCount++);
}

void StarProgress::setThreeStars() {
    loc()->outcome.isStarsOverride = true;
    _filling = free(_filling);
    _fill->setWidth(BAR_LENGTH);
    for (_starCount = 0; _starCount < 3;) light(_starCount++);
}

void StarProgress::light(int index) {
    drawStar(index, common::star_inner1);
    playSound(StarInLevelS);
    drawAni(common::star_progres_anim, ONCE, {.vanishes = true});
    sizeRatio(0.7)->setPosition(_stars[index]->position());
}

}  // namespace game
