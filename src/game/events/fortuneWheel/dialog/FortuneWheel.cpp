#include "game/events/fortuneWheel/dialog/FortuneWheel.h"

#include <cmath>

#include "game/app/Application.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/events/fortuneWheel/spin/FortuneWheelData.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/names/ui.h"

namespace game {

namespace {

using namespace fortuneWheel;

std::vector<FortuneWheelPrize> arranged(std::vector<FortuneWheelPrize> prizes, int wheel) {
    for (size_t last = prizes.size(); last-- > 0;)
        std::swap(prizes[last], prizes[static_cast<size_t>(MathUtils::random() * static_cast<double>(last))]);
    const std::string_view best = wheel == FortuneWheelData::GOLD ? "chest1" : "golden_ticket_t1";
    const auto found = std::ranges::find(prizes, best, &FortuneWheelPrize::name);
    if (found != prizes.end()) std::rotate(found, found + 1, prizes.end());
    return prizes;
}

StaticMovieName discOf(size_t sectors) {
    return sectors == 5 ? fortune_wheel_s5 : sectors == 6 ? fortune_wheel_s6_2 : fortune_wheel_s9_3;
}

MovieName lampsOf(size_t sectors) {
    return sectors == 5 ? lamps_animation : sectors == 6 ? lamps_animation_2 : lamps_animation_3;
}

/// A sound that goes on for some steps isn't begun anew in each of them.
void playAgain(SoundClass sound, int& stepsToWait) {
    constexpr int LENGTH = 21;
    if (stepsToWait > 0) return;
    stepsToWait = LENGTH;
    playSound(sound);
}

}  // namespace

FortuneWheel::FortuneWheel(int wheel, std::vector<FortuneWheelPrize> prizes, LibraryFrondel* library,
                           Atlas* atlas)
    : _wheel(wheel),
      _sectors(arranged(std::move(prizes), wheel)),
      _motion(static_cast<int>(_sectors.size())) {
    _libraryDefault = library;
    _atlasDefault = atlas;
}

void FortuneWheel::build() {
    constexpr double ARROW_HEIGHT = 590;
    QuickView::build();
    _disc = addChild(make<Group>());
    _disc->addChild(drawGraphics(discOf(_sectors.size())));
    if (_sectors.size() == 5) _disc->addChild(drawAni(wheel_animation1, LOOP));
    for (size_t index = 0; index < _sectors.size(); ++index) addSector(index);
    drawAni(lampsOf(_sectors.size()), LOOP);
    _arrow = addChild(make<Group>());
    _arrow->setPosition(0, -ARROW_HEIGHT);
    _arrow->addChild(drawGraphics(arrow));
}

void FortuneWheel::addSector(size_t index) {
    constexpr double PICTURE = 390, COUNTER = 272;
    const auto count = static_cast<double>(_sectors.size());
    const double direction = -360 / count * (static_cast<double>(index) + 0.5);  // 0 is up
    const double size = std::min(1.3, 9 / count);
    const auto place = [&](Node* node, double radius) {
        const double angle = toRadians(direction);
        node->setPosition(radius * std::sin(angle), -radius * std::cos(angle));
        node->setRotation(angle);
    };
    const FortuneWheelPrize& prize = _sectors[index];
    const bool isSilverBest = _wheel == FortuneWheelData::SILVER && prize.name == "golden_ticket_t1";
    Node* picture = _disc->addChild(drawGraphics(PictureName::composed(prize.kind()->picture)));
    picture->alignPivot();
    picture->setScale(prize.kind()->scale * size * (isSilverBest ? 1.2 : 1));
    place(picture, PICTURE);
    // White alone would be lost on the pale sectors.
    const std::string label = prize.label();
    Group* counter = _disc->addChild(make<Group>());
    Image* plate = counter->addChild(
        ImageUtil::createImage(app()->uiAtlas, label.size() > 3 ? ui::counter_blue_c4 : ui::counter_blue_c3));
    plate->alignPivot();
    counter->addChild(makeTextAround({}, label, label.size() > 2 ? 54 : 74,
                                     {.maxWidth = plate->width() - 32, .shadow = TextShadow{}}));
    counter->setScale(0.8 * size);
    place(counter, COUNTER);
}

void FortuneWheel::spin(int sector) {
    const bool swingsBack = MathUtils::random() > 0.5;
    _motion.start(sector, swingsBack, MathUtils::random());
}

void FortuneWheel::step() {
    if (!_motion.isMoving()) return;
    const WheelMotion::Step step = _motion.step();
    _disc->setRotation(toRadians(std::fmod(_motion.angle(), 360)));
    _arrow->setRotation(toRadians(_motion.arrowAngle()));
    --_stepsToRush, --_stepsToClick;
    if (step.isRushing) playAgain(FortuneRotateS, _stepsToRush);
    if (step.isClicking) playAgain(FortuneArrowS, _stepsToClick);
    if (step.beginsToSlow) {
        app()->snd->fadeOutSound(FortuneRotateS);
        startSlowingEvent.dispatch();
    }
    if (step.stops) stopEvent.dispatch();
}

void FortuneWheel::showArrow(bool isShown) {
    tween(_arrow, isShown ? 0.33 : 0.17)
        .to(SCALE, isShown ? 1 : 0)
        .ease(isShown ? "easeOutElastic" : "easeIn");
}

}  // namespace game
