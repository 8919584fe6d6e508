#pragma once
#include "game/kit/dialogs/InfoWithIconDialog.h"
#include "game/kit/texts/Language.h"

namespace game {

/// Not built yet: the way to the people behind the game. So far it only greets.
class ContactSupportDialog : public InfoWithIconDialog {
public:
    static constexpr std::string_view LOCATION_SETTINGS = "S", LOCATION_RATE_US = "R";

    /// Where it was opened, which they will want to know.
    explicit ContactSupportDialog(std::string_view location)
        : InfoWithIconDialog(getText("contact_support_title")), _location(location) {}

private:
    std::string _location;
};

}  // namespace game
