/*
 * Tells the story of the pot on a timetable: the heading at once, the animation and the first text
 * after 0.8 seconds, the others at about 1.13, 2 and 3 seconds. The panel is scaled and placed
 * before anything is put on it, so all positions are counted from the story's own 0 0. A tap
 * merely dispatches an event, and the dialog stays until its opener closes it.
 */
#include "game/shop/pot/PotHowToPlay.h"

#include "game/app/DiamondsBehind.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/shop/names/ui.h"
#include "game/shop/pot/GoldenPotManager.h"

namespace game {

namespace {

// Around the middle of the pictures.
constexpr double STORY_TOP = -1180, STORY_BOTTOM = 980;
constexpr double STEP_TIME = 1.0 / 3, LAST_STEP_AT = 3;

// Made around 0 0 and moved afterwards, so that a change of scale grows the text from its middle.
Node* storyText(std::string_view text, double size, Point middle, Point box, uint32_t color = WHITE) {
    Node* field = makeTextAround({}, text, size, {.color = color, .box = box});
    field->setPosition(middle);
    return field;
}

Node* stepText(TextKey key, Point middle) { return storyText(getText(key), 76, middle, {540, 280}); }

}  // namespace

void PotHowToPlay::onOpened() {
    own(DiamondsBehind::hold());
    createBlackBack();
    createPanel();
    placePanel();
    createHeading();
    createSteps();
    after(LAST_STEP_AT, [this] {
        addChild(make<TapToActionElement>(getText("tap_to_continue"), 900, 1))->setPosition({0, 880});
    });
    createTouchArea();
    onDialogShowEnd();
}

// Fits the story, 2160 high, between the safe zone and the banner, and never enlarges it. With top
// 0 and a room of 1080 the scale is 0.5 and y is (1080 + 200 * 0.5) / 2 = 590, so the story
// reaches from 590 - 590 = 0 to 590 + 490 = 1080.
void PotHowToPlay::placePanel() {
    const double top = DeviceInfo::safeZoneTop();
    const double room = bannerTop() - top;
    const double scale = std::min(1.0, room / (STORY_BOTTOM - STORY_TOP));
    panel()->setScale(scale);
    panel()->setPosition(DeviceInfo::stageWidth() / 2, top + (room - (STORY_TOP + STORY_BOTTOM) * scale) / 2);
}

void PotHowToPlay::createHeading() {
    const std::string rule = getText("pot_tutorial_desc", join(GoldenPotManager::middleDiamonds),
                                     join(GoldenPotManager::maxDiamonds));
    slideIn(storyText(getText("How_work_title"), 120, {0, -1060}, {1200, 170}, 0xFFE766), 200, SHOW_TIME);
    slideIn(storyText(rule, 64, {0, -880}, {1200, 180}), 200, SHOW_TIME).delay(0.1);
}

void PotHowToPlay::createSteps() {
    after(ANIMATION_DELAY, [this] { drawAni(ui::pot_tip_animation, ONCE); });
    Node* first = addChild(stepText("How_work_desc_1"_text, {300, -600}));
    // Keeps the text unseen until its delay is over; it grows in place while the others slide.
    first->setScale(0);
    tween(first, STEP_TIME).to(SCALE, 1).delay(ANIMATION_DELAY);
    const auto step = [this](TextKey key, Point middle, double delay) {
        slideIn(stepText(key, middle), 100, STEP_TIME).delay(delay).ease("easeInOutBack");
    };
    step("How_work_desc_2"_text, {-300, -200}, ANIMATION_DELAY + STEP_TIME);
    step("How_work_desc_3"_text, {300, 200}, 2);
    step("How_work_desc_4"_text, {-300, 600}, LAST_STEP_AT);
}

// Works from the start, so the story can be left before the hint to tap appears. Android's back
// button does the same as a tap.
void PotHowToPlay::createTouchArea() {
    const auto done = [this] { destroyEvent.dispatch(); };
    content()->addChild(makeScreenButton(on(this, done)))->setName("continue");
    setAndroidBackButtonAction(on(this, done));
}

// The text's own y is the goal: one at -1060 with a way of 200 starts at -1260. It is made
// transparent at once, so it stays hidden during a delay that the caller adds to the returned
// tween.
Tween& PotHowToPlay::slideIn(Node* text, double way, double seconds) {
    const double y = addChild(text)->y();
    text->setY(y - way);
    text->setAlpha(0);
    return tween(text, seconds).to(Y, y).to(ALPHA, 1);
}

}  // namespace game
