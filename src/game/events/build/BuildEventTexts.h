#pragma once
#include <string>
#include <string_view>

namespace game {

struct BuildEventConfig;

/// A text that each event brings, under its name and this ending.
struct BuildText {
    std::string_view ending;
    std::string_view usual = {};  // of a fair that has none of its own
};

/// All of them:     buildText(BuildTexts::TUTORIAL_1_1)
struct BuildTexts {
    static constexpr BuildText TUTORIAL_1_1{"_tut_1_1"}, TUTORIAL_1_2{"_tut_1_2"}, TUTORIAL_2_1{"_tut_2_1"},
        TUTORIAL_2_3{"_tut_2_2"}, TUTORIAL_3_1{"_tut_3_1"};
    static constexpr BuildText NOT_ENOUGH_RESOURCES{"_not_enough_resource"},
        OPEN_PREVIOUS_CARDS{"_not_enough_cards", "valentines_popup_blocked_construction"},
        SHARE_LOCKED{"_opening_not_finish", "decorating_decor_not_finish"};
    static constexpr BuildText WELCOME_TITLE{"_welcome_title"}, WELCOME_DESCRIPTION{"_welcome_desk"},
        HOW_TO_PLAY_2{"_rules_step2"}, HOW_TO_PLAY_3{"_rules_step3", "decorating_event_rules_step3"};
    static constexpr BuildText COME_BACK{"_notif_msg1"}, LIVES_ARE_BACK{"_notif_msg2"};
    // "{0}" in these is a number: what a level has paid so far, and the multiplier.
    static constexpr BuildText EXIT_WARNING{"_warning"}, EXTENSION{"_paid_contituation_desc"};
};

/// In the player's language, of the event in play.
std::string buildText(const BuildText& text);
std::string buildText(const BuildText& text, int number);
/// The key alone, also of an event that is still to come.
std::string buildTextKey(const BuildText& text, const BuildEventConfig& event);

}  // namespace game
