/*
 * Holds the rules for the rating state: how a saved one is corrected at the start, and which steps
 * may follow.
 */
#include "game/profile/rating/RateUsStateSelector.h"

#include <algorithm>
#include <utility>

namespace game {

std::string_view RateUsStateSelector::atStart(std::string_view state, bool canDeviceAsk) {
    if (!canDeviceAsk) return STATE_NOT_SUPPORT;
    return state == STATE_INIT || state == STATE_SHOW_NATIVE ? STATE_NOT_SHOWED : state;
}

bool RateUsStateSelector::allows(std::string_view state, std::string_view newState) {
    constexpr std::pair<std::string_view, std::string_view> STEPS[] = {
        {STATE_NOT_SHOWED, STATE_READY_TO_SHOW}, {STATE_READY_TO_SHOW, STATE_LATER},
        {STATE_LATER, STATE_READY_TO_SHOW},      {STATE_LATER, STATE_SHOW_NATIVE},
        {STATE_LATER, STATE_SHOWED_SUPPORT},
    };
    // A state without a row here is final, except the native one, which may go anywhere the answer
    // leads.
    return state == STATE_SHOW_NATIVE || std::ranges::count(STEPS, std::pair{state, newState}) > 0;
}

}  // namespace game
