#include "game/events/common/HowToPlayDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double TITLE_HEIGHT = 320, TAP_HEIGHT = 170;  // what these keep free above and below the rules
constexpr double MOVIE_DELAY = 0.4, TEXT_TIME = 1.0 / 3;

}  // namespace

void HowToPlayDialog::onOpened() {
    own(DiamondsBehind::hold());
    createBlackBack();
    createPanel();
    _words = content()->addChild(make<Group>());
    placeRules();
    createTitle();
    after(MOVIE_DELAY, [this] {
        if (!_rules.movie.empty()) drawAni(_rules.movie, ONCE, {.library = _rules.library});
    });
    double last = 0;
    for (const HowToPlay::Text& text : _rules.texts) {
        after(MOVIE_DELAY + text.seconds, [this, &text] { tell(text); });
        last = std::max(last, text.seconds);
    }
    after(MOVIE_DELAY + last + TEXT_TIME, on<&HowToPlayDialog::askToContinue>(this));

    const auto goOn = on(this, [this] {
        if (_rules.canSkip || _isTold) onClose();
    });
    content()->addChild(makeScreenButton(goOn))->setName("continue");
    setAndroidBackButtonAction(goOn);
    onDialogShowEnd();
}

void HowToPlayDialog::placeRules() {
    const double top = DeviceInfo::safeZoneTop() + TITLE_HEIGHT, room = bannerTop() - TAP_HEIGHT - top;
    const double height = _rules.bottom - _rules.top, scale = std::min(1.0, room / height);
    const double y = top + (room - height * scale) / 2 - _rules.top * scale;
    for (Group* layer : {panel(), _words.get()}) {
        layer->setScale(scale);
        layer->setPosition(DeviceInfo::stageWidth() / 2, y);
    }
}

void HowToPlayDialog::createTitle() {
    constexpr uint32_t YELLOW = 0xFFE766;
    const Point middle{DeviceInfo::stageWidth() / 2, DeviceInfo::safeZoneTop() + TITLE_HEIGHT / 2};
    Node* title = makeTextAround(middle, _rules.title, 120, {.color = YELLOW, .maxWidth = 1300});
    slideIn(content()->addChild(title), 200, 0.2);
}

void HowToPlayDialog::tell(const HowToPlay::Text& text) {
    constexpr double BESIDE = 170;
    Group* group = _words->addChild(make<Group>());
    group->setPosition(text.middle);
    group->addChild(makeTextAround({}, text.text, 70, {.box = text.box}));
    if (!text.movie.empty()) {
        Movie* movie =
            ImageUtil::createLoopPlayMovie(text.movie, _rules.library, {.x = -text.box.x / 2 - BESIDE});
        globalClock()->add(group->addChild(movie));
    }
    slideIn(group, 100, TEXT_TIME).ease("easeInOutBack");
}

void HowToPlayDialog::askToContinue() {
    _isTold = true;
    auto* words = make<TapToActionElement>(getText("tap_to_continue"), 900, 1).get();
    content()->addChild(words->content());
    words->setPosition({DeviceInfo::stageWidth() / 2, bannerTop() - TAP_HEIGHT / 2});
}

/// It fades in while it comes down to where it stands now.
Tween& HowToPlayDialog::slideIn(Node* text, double way, double seconds) {
    const double y = text->y();
    text->setY(y - way);
    text->setAlpha(0);
    return tween(text, seconds).to(Y, y).to(ALPHA, 1);
}

void HowToPlayDialog::tweenPanelOut() {
    tween(content(), 0.25).to(ALPHA, 0).onComplete(on<&HowToPlayDialog::onRemove>(this));
}

}  // namespace game
