#include "game/play/tips/TipWithText.h"

#include "game/board/RunningBoard.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/names/ui.h"

namespace game {

void TipWithText::build() {
    QuickView::build();
    content()->setTouchable(false);
    AndroidBackButton::getInstance()->swallowPresses(this);

    // All is laid out for the left side. On the right it is mirrored, and the words once more.
    const double side = isLeft(_corner) ? 1 : -1;
    Group* talk = addChild(make<Group>());
    talk->setPosition(side > 0 ? 0 : DeviceInfo::stageWidth(), _top);
    talk->setScaleX(side);

    Group* bubble = talk->addChild(make<Group>());
    bubble->addChild(createTextBack());
    bubble->addChild(createWords())->setScaleX(side);
    bubble->setScaleX(0);
    tween(bubble, 0.5).to(SCALE_X, 1).ease("easeOutBack");

    Movie* hero = talk->addChild(createCharacter());
    globalClock()->add(hero);
    hero->setAlpha(0);
    tween(hero, 0.3).to(ALPHA, 1);
    playVoice();
}

Node* TipWithText::createWords() const {
    constexpr uint32_t STRONG_BROWN = 0x8F4802;
    return makeTextAround({960, 172}, _text, DeviceInfo::isPhone() ? 80 : 72,
                          {.color = STRONG_BROWN, .box = {wordsWidth(), 250}});
}

Node* TipWithText::createTextBack() { return drawGraphics(ui::ui_tip_bgMc); }

Movie* TipWithText::createCharacter() {
    const bool isSanta = _hero == HeroName::SANTA;
    Movie* hero = drawAni(isSanta ? ui::new_santa_tip1 : ui::new_dear_tip1, LOOP);
    sizeRatio(isSanta ? 0.95 : 1.2);
    flipH();
    move(154, 208);
    return hero;
}

void TipWithText::playVoice() {
    constexpr SoundClass SANTA[] = {TipSanta1S, TipSanta2S, TipSanta3S},
                         DEER[] = {TipDeer1S, TipDeer2S, TipDeer3S};
    playSound((_hero == HeroName::SANTA ? SANTA : DEER)[MathUtils::getRandomInt(0, 2)]);
}

Node* TipWithText::addHand(Point place, bool isDoubleTap) {
    Node* hand = drawAni(isDoubleTap ? ui::hand_duble_tap : ui::hand_tap, LOOP);
    sizeRatio(blockScale())->setPosition(place);
    return hand;
}

void TipWithText::showTapFromAbove(Point place) {
    constexpr Point ON_THE_RIM{-40, -50};
    addHand(place + ON_THE_RIM, false)->setRotation(toRadians(120));
}

void TipWithText::showSwipe(Point from, Point to) {
    Movie* hand = drawAni(ui::hand_static, LOOP);
    hand->setScale(blockScale());
    swipe(hand, from, to);
}

void TipWithText::swipe(Movie* hand, Point from, Point to) {
    hand->goTo(1);
    hand->setPosition(from);
    hand->setAlpha(1);
    tween(hand, 0.7).to(X, to.x).to(Y, to.y).ease("linear");
    tween(hand, 0.4).to(ALPHA, 0).ease("linear").delay(0.7).onComplete(
        tied([=, this] { swipe(hand, from, to); }));
}

}  // namespace game
