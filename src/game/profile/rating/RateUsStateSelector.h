#pragma once
#include <string_view>

namespace game {

/// Where the question for a rating stands, and where it may go from there. The names are saved.
struct RateUsStateSelector {
    static constexpr std::string_view STATE_INIT = "initState";
    static constexpr std::string_view STATE_NOT_SHOWED = "dialog_not_showed";
    static constexpr std::string_view STATE_READY_TO_SHOW = "ready_to_show";
    static constexpr std::string_view STATE_LATER = "select_later";
    static constexpr std::string_view STATE_SHOW_NATIVE = "native_show";  // the device's own window is open
    // After these the player is never asked again.
    static constexpr std::string_view STATE_NOT_SUPPORT = "rate_not_support";
    static constexpr std::string_view STATE_SHOWED_SUPPORT = "showed_support_dialog";
    static constexpr std::string_view STATE_DECLINE = "select_decline";
    static constexpr std::string_view STATE_RATED = "select_rated";

    /// What a saved state becomes when the game starts.
    static std::string_view atStart(std::string_view state, bool canDeviceAsk);
    static bool allows(std::string_view state, std::string_view newState);
};

}  // namespace game
