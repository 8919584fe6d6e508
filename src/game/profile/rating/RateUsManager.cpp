/*
 * Moves the saved state of the rating question along the steps that RateUsStateSelector allows. A
 * win can make the question due. Showing it sets the state to later at once, so leaving without an
 * answer counts as later. From there the player can go on to the device's prompt, whose answer is
 * saved before the thanks appear.
 */
#include "game/profile/rating/RateUsManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "game/profile/rating/RateUsData.h"
#include "game/profile/rating/RateUsDialog.h"

namespace game {

namespace {

using State = RateUsStateSelector;

RateUsData& rateData() { return *appData()->rateUsData; }

}  // namespace

void RateUsManager::build() {
    rateData().state = std::string(State::atStart(rateData().state, Pages::canAskToRate()));
    appData()->write();
}

void RateUsManager::changeState(std::string_view state) {
    // A refused step still reaches the save below, which dialogShowed needs for the level it has
    // just set.
    if (State::allows(rateData().state, state)) rateData().state = state;
    appData()->write();
}

void RateUsManager::updateData() {
    const int level = appData()->maxDoneLevel();
    // After a showing at level 30 the question is due again at 50, since 50 - 20 >= 30.
    if (level >= START_LEVEL && level - REPEAT_COMPLETE_LEVEL >= rateData().lastShowAtLevel)
        changeState(State::STATE_READY_TO_SHOW);
}

bool RateUsManager::canShowRateDialog() const {
    return !QZMobileUtils::showHiddenIAPs() && rateData().state == State::STATE_READY_TO_SHOW;
}

void RateUsManager::dialogShowed() {
    rateData().lastShowAtLevel = appData()->maxDoneLevel();
    changeState(State::STATE_LATER);
}

void RateUsManager::askInNativePrompt() {
    // This has to come before the answer: the step from later straight to rated or declined is
    // refused, while from this state any step is allowed.
    changeState(State::STATE_SHOW_NATIVE);
    _prompt = app()->screenManager->currentScreen->dialogsQueueLock.hold();
    Pages::askToRate({.title = getText("rate_us_native_title"),
                      .message = getText("rate_us_native_descr"),
                      .rate = getText("rate_us_native_btn1"),
                      .later = getText("rate_us_native_btn2"),
                      .decline = getText("rate_us_native_btn3")},
                     on<&RateUsManager::onRated>(this));
}

void RateUsManager::onRated(platform::Prompt::Rated answer) {
    using enum platform::Prompt::Rated;
    changeState(answer == YES        ? State::STATE_RATED
                : answer == DECLINED ? State::STATE_DECLINE
                                     : State::STATE_LATER);
    // Releasing the queue first would let a waiting dialog in ahead.
    showDialog<RateUsThanksDialog>(this);
    _prompt.release();
}

}  // namespace game
