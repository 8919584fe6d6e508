#pragma once
#include <span>
#include <string_view>

#include "game/app/AppData.h"

namespace game {

/// The accounts under which the level server keeps levels.
class PersonData {
public:
    /// Its levels are those that players get, and a password guards them.
    static constexpr std::string_view PRODUCTION_PERSON = "production";
    static constexpr std::string_view ONLY_GUESTS[] = {"guest1", "guest2", "guest3", "guest4", "guest5"};
    /// Whether this build is for people from outside.
    static constexpr bool GUEST_MODE = false;

    /// Those that one can choose.
    static std::span<const std::string_view> persons() {
        return GUEST_MODE ? std::span<const std::string_view>(GUEST_IDS) : PERSON_IDS;
    }
    /// Guests may look at what the team shares, and change none of it.
    static bool isForbiddenForGuest() {
        const std::string& name = appData()->personName;
        return GUEST_MODE && (name == OFFICE_PERSON || name == PRODUCTION_PERSON);
    }

private:
    static constexpr std::string_view OFFICE_PERSON = "office";
    static constexpr std::string_view PERSON_IDS[] = {
        "anna",  "ben",  "clara",  "david",  "emma",   "felix",  OFFICE_PERSON, PRODUCTION_PERSON,
        "greta", "hugo", "guest1", "guest2", "guest3", "guest4", "guest5"};
    static constexpr std::string_view GUEST_IDS[] = {OFFICE_PERSON, PRODUCTION_PERSON, "guest1", "guest2",
                                                     "guest3",      "guest4",          "guest5"};
};

}  // namespace game
