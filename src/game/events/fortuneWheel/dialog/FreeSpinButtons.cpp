/*
 * Shows a face, a counter and an unseen touch area for each wheel, and redraws them from the
 * manager's rules whenever refresh is called. It keeps no counts of its own, so its owner has to
 * call refresh after anything that changes the spins or the current wheel. A tap on a wheel with
 * spins is handed to the owner's callback, which does the actual change; a wheel without spins
 * answers with a popup.
 */
#include "game/events/fortuneWheel/dialog/FreeSpinButtons.h"

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/IconRedNotificationCounter.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/levelMap.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

using namespace fortuneWheel;

constexpr double DISTANCE = 350;
constexpr StaticMovieName FACES[] = {Btn_wood_ticket, Btn_silver_ticket, Btn_gold_ticket};

FortuneWheelManager* wheels() { return FortuneWheelManager::getInstance(); }

// The silver wheel is at 0, the wheel numbered one lower at -350 and the one higher at 350.
double placeOf(int wheel) { return DISTANCE * (wheel - FortuneWheelData::SILVER); }

}  // namespace

FreeSpinButtons::FreeSpinButtons(LibraryFrondel* library, Callback<int> choose) : _choose(std::move(choose)) {
    _libraryDefault = library;
}

void FreeSpinButtons::build() {
    constexpr Point COUNT{84, -74}, AREA{300, 200};
    QuickView::build();
    for (int wheel = FortuneWheelData::WOOD; wheel <= FortuneWheelData::GOLD; ++wheel) {
        // Wheel numbers start at 1 and the array at 0; the three slots and the three FACES rely on
        // that.
        auto& [face, count] = _buttons[wheel - 1];
        face = addChild(make<Group>());
        face->setPosition(placeOf(wheel), 0);
        face->addChild(ImageUtil::createStaticMovie(FACES[wheel - 1], libraryDefault()))->setScale(1.35);
        count = make<IconRedNotificationCounter>(levelMapAtlas(), COUNT);
        face->addChild(count->content());
        count->appearImmediately();
        // The touch area is a sibling of the face, not its child, so it keeps its size while
        // refresh scales the face to 0.85 or 1.15.
        Node* button =
            addChild(makeUnseenButton(AREA, tied<TouchButton*>([this, wheel] { onTapped(wheel); })));
        button->setPosition(placeOf(wheel) - AREA.x / 2, -AREA.y / 2);
        button->setName(join("wheel ", wheel));
    }
    refresh();
}

void FreeSpinButtons::refresh() {
    for (int wheel = FortuneWheelData::WOOD; wheel <= FortuneWheelData::GOLD; ++wheel) {
        const auto& [face, count] = _buttons[wheel - 1];
        const int spins = wheels()->rules().spinCount(wheel);
        count->setCounter(spins);
        if (spins > 0)
            face->setFilter({});
        else
            face->setFilter(ColorMatrix().adjustSaturation(-0.4).tint(0x20306A, 0.35));
        tween(face, 0.1).to(SCALE, wheel == wheels()->wheelStep() ? 1.15 : 0.85).ease("easeOut");
    }
    showRest();
}

void FreeSpinButtons::showRest() {
    constexpr double BELOW = 118;
    _rest = free(_rest);
    const Span wait = wheels()->rules().getTimeForNewSpin();
    // No countdown if nothing has to be waited for, if the map's library that holds its back is
    // absent, or if the attempts allow no further advert.
    if (wait <= 0ms || !app()->levelMapAnimationLib || !wheels()->rules().isAdAllowedByAttempts()) return;
    _rest = addChild(make<Group>());
    _rest->setPosition(placeOf(FortuneWheelData::WOOD), BELOW);
    _rest->addChild(ImageUtil::createStaticMovie(levelMap::ui_back_container2, app()->levelMapAnimationLib));
    const auto timer =
        make<TimerElement>(TimerLook{.maxWidth = 165, .size = 46, .color = WHITE, .mode = TimerData::SHORT});
    _rest->addChild(timer->content());
    timer->setPosition({0, -26});
    // refresh frees this very timer through showRest, so it runs a moment later and not inside the
    // timer's own event.
    listen(timer->TimerExpiredEvent, [this] { after(0.1, on<&FreeSpinButtons::refresh>(this)); });
    timer->StartTimer(wait);
}

void FreeSpinButtons::onTapped(int wheel) {
    playSound(ClickS);
    if (wheels()->rules().spinCount(wheel) > 0) {
        // A tap on the wheel that is already there changes nothing.
        if (wheel != wheels()->wheelStep()) _choose(wheel);
        return;
    }
    // One popup at a time: further taps are ignored until it has hidden and cleared the pointer.
    if (_refusal) return;
    _refusal = addChild(CommonGiftsPopupFactory{.isUpsideDown = true}.createTextPopup(
        getText("fortune_pop_up_ticket_blocked")));
    _refusal->setPosition({placeOf(wheel), 80});
    listen(_refusal->hideAnimationCompleted, [this] { _refusal = free(_refusal); });
    _refusal->startShowAnimation();
}

}  // namespace game
