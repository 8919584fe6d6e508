#include "game/events/fortuneWheel/dialog/FortuneHero.h"

#include "game/app/Application.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

using namespace fortuneWheel;

struct Act {
    MovieName movie;
    std::optional<SoundClass> sound;  // with each pass
    bool isRepeated;
};

/// By the moods.
constexpr Act ACTS[] = {{pinguin_start, {}, false},
                        {pinguin_idle1, FortunePenguinDialogTipS, true},
                        {pinguin_idle2, FortunePenguinClapS, true},
                        {pinguin_idle3, {}, true},
                        {pinguin_prize2, FortuneHappyPenguinS, false}};
constexpr double FROM_SIDE = 1000, COMING = 0.4;

}  // namespace

FortuneHero::FortuneHero(LibraryFrondel* library, Atlas* atlas) {
    _libraryDefault = library;
    _atlasDefault = atlas;
}

void FortuneHero::build() {
    QuickView::build();
    drawGraphics(ping_pl)->alignPivot();
    play(GREETING);
}

void FortuneHero::act(Mood mood) {
    if (mood == _mood) return;
    if (const auto sound = ACTS[_mood].sound) app()->snd->stopSound(*sound);
    play(mood);
    _figure->setScaleY(0.78);
    tween(_figure, 0.14).to(SCALE_Y, 1).ease("linear");
}

void FortuneHero::play(Mood mood) {
    _mood = mood;
    const Act& act = ACTS[mood];
    if (act.sound) playSound(*act.sound);
    free(_figure);
    _figure =
        drawAni(act.movie, ONCE,
                {.onEnd = tied<Object*>([this, mood, &act] { play(act.isRepeated ? mood : WAITING); })});
}

void FortuneHero::come() {
    const double place = content()->x();
    content()->setX(place + FROM_SIDE);
    tween(content(), COMING).to(X, place).delay(0.3).ease("linear").onComplete(tied([this] {
        _hasCome = true;
    }));
}

void FortuneHero::leave() {
    hush();
    globalClock()->removeTweens(content());
    tween(content(), COMING).to(X, content()->x() + FROM_SIDE).ease("linear");
}

void FortuneHero::destroy() {
    if (const auto sound = ACTS[_mood].sound) app()->snd->stopSound(*sound);
    QuickView::destroy();
}

// ---- his words

void FortuneHero::say(std::string_view text) {
    constexpr Point BUBBLE{-1190, -560}, WORDS{460, 130};
    free(_bubble);
    _bubble = addChild(make<Group>());
    _bubble->setPosition(BUBBLE + Point{920, 0});
    _bubble->setPivot(920, 0);
    _bubble->addChild(ImageUtil::createStaticMovie(ui_tip2_bgMc_copy, libraryDefault()));
    const std::string lines = replaceAll(text, "! ", "!\n");  // each sentence has its own
    _bubble->addChild(makeTextAround(WORDS, lines, 72, {.color = Style::COLOR_BROWN, .box = {820, 200}}));
    _bubble->setScaleX(0);
    tween(_bubble, 0.5).to(SCALE_X, 1).delay(_hasCome ? 0 : COMING / 2).ease("easeOutBack");
}

void FortuneHero::hush() {
    Group* bubble = std::exchange(_bubble, nullptr);
    if (bubble)
        tween(bubble, 0.3).to(SCALE_X, 0).ease("easeInBack").onComplete(tied([bubble] { free(bubble); }));
}

}  // namespace game
