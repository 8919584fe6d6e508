#include "game/map/strip/LevelIconView.h"

#include <cmath>
#include <ranges>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/CollectiblesManager.h"
#include "game/levels/booking/LevelModes.h"
#include "game/map/names/levelMap.h"
#include "game/map/names/ui.h"
#include "game/map/strip/LevelPosData.h"
#include "game/names/levelMap.h"

namespace game {

namespace {

using namespace levelMap;

constexpr PictureName FACES[] = {locked_level_icon, locked_level_icon, done_level_icon, next_level_icon,
                                 next_hard_level_icon};
constexpr PictureName DIGITS[] = {pack_digit_0, pack_digit_1, pack_digit_2, pack_digit_3, pack_digit_4,
                                  pack_digit_5, pack_digit_6, pack_digit_7, pack_digit_8, pack_digit_9};
constexpr ImageLook STARS[] = {
    {.x = -58, .y = 37, .rotation = 19}, {.x = 1, .y = 58}, {.x = 58, .y = 37, .rotation = -19}};
constexpr double NUMBER_WIDTH = 136, DIGIT_GAP = 2;

}  // namespace

LevelIconView::State LevelIconView::stateOf(int level) {
    const int next = appData()->maxDoneLevel() + 1;
    if (level < next) return DONE;
    if (level == next) return isLevelHard(level) ? NEXT_HARD : NEXT;
    // Of the hard levels ahead only the first one is given away.
    int hard = next + 1;
    while (hard <= level && !isLevelHard(hard)) ++hard;
    return hard == level ? LOCKED_HARD : LOCKED;
}

void LevelIconView::build() {
    QuickView::build();
    _atlasDefault = levelMapAtlas();
    _libraryDefault = app()->levelMapAnimationLib;

    if (_state >= NEXT && _level != LevelPosData::levelsCount()) createGlow();
    if (_state == LOCKED_HARD || _state == NEXT_HARD) drawGraphics(back_hard_levelMc)->setPosition(-2, -20);
    drawGraphics(FACES[_state])->setY(-10);
    align();
    if (CollectiblesManager::isHaveCollectibleOnLevel(_level)) createCandy();
    if (_state == DONE) createStars();
    if (_state >= DONE) createNumber();
    addTouchArea(key_glow1, {-125, -145, 250, 250});
}

void LevelIconView::createGlow() {
    Group* halo = addChild(make<Group>());
    halo->setPosition(-2, -22);
    halo->setScale(1.3);
    Image* glow = halo->addChild(ImageUtil::createNewImage(uiAtlas(), ui::bomb_e2));
    glow->alignPivot();
    pulse(glow);
}

void LevelIconView::pulse(Node* glow) {
    glow->setAlpha(1);
    glow->setScale(1);
    tween(glow, 0.7).to(SCALE, 2.62);
    tween(glow, 0.4).to(ALPHA, 0).delay(0.7).onComplete(tied([=, this] { pulse(glow); }));
}

void LevelIconView::createCandy() {
    drawAni(CandyIconLevelAnim, LOOP)->setPosition(-150, -124);
    sizeRatio(0.84);
    addTouchArea(bonuses_ui_e4, {-150, -124, 80, 120});
}

void LevelIconView::createStars() {
    for (const ImageLook& look : STARS | std::views::take(std::max(0, appData()->getStarCount(_level)))) {
        Image* star = addChild(ImageUtil::createNewImage(levelMapAtlas(), star_little, look));
        star->setScale(1.05);
        star->alignPivot();
    }
}

void LevelIconView::createNumber() {
    MeshBatch* number = addChild(ImageUtil::createMeshBatch());
    const Ref stamp = make<Image>(nullptr);  // five digits cost hardly more than one
    for (const char digit : std::to_string(_level)) {
        stamp->setTexture(_atlasDefault->texture(DIGITS[digit - '0']));
        number->add(*stamp);
        stamp->setX(stamp->x() + stamp->texture()->width() + DIGIT_GAP);
    }
    const double width = stamp->x() - DIGIT_GAP;
    number->setPivot(width / 2, stamp->texture()->height() / 2);
    number->setY(-24);
    // Long numbers get narrower sooner than lower, and stay easy to read.
    const double fit = std::min(1.0, NUMBER_WIDTH / width);
    number->setScaleX(fit);
    number->setScaleY(std::sqrt(fit));
}

void LevelIconView::addTouchArea(PictureName picture, Rectangle area) {
    addChild(
        ImageUtil::createSquare(levelMapAtlas(), picture, {area.x, area.y, area.width, area.height, true}))
        ->setAlpha(0);
}

void LevelIconView::lookLocked() {
    _lock = drawGraphics(locked_level_icon);
    align()->setY(-10);
}

void LevelIconView::createOpenLevelEffect() {
    constexpr double PADLOCK_SPRINGS = 0.5;
    after(PADLOCK_SPRINGS, [this] { _lock = free(_lock); });
    drawAni(lock_progres_anim, ONCE, {.vanishes = true});
}

}  // namespace game
