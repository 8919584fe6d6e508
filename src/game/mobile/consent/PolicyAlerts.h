#pragma once
// Not all of it is called yet: the rest waits for a phone, which asks in its own alerts.
#include <array>

#include "game/app/Framework.h"

namespace game {

/// Questions of privacy in the device's own alerts, and in the device's language. They may be due before the
/// game's texts have loaded, so they have their own.
class PolicyAlerts : public Object {
public:
    /// For a game without a notice of its own. It comes back after each look at a document.
    void showPPAccept(Callback<> accepted);
    /// Once, when the policy is newer than the player's acceptance.
    void tellOfUpdate();
    static void showPrivacySettings(Callback<> changeConsent = {});

private:
    struct Texts {
        std::string_view language, title, message;
        std::array<std::string_view, 3> buttons;
    };
    using Translations = std::array<Texts, 7>;  // English first
    static const Translations ACCEPTANCE, UPDATE, SETTINGS;

    static bool ask(const Translations& alert, Callback<int /*button*/> answered);
    void onAcceptanceAnswered(int button);
    void onUpdateAnswered(int button);

    Callback<> _accepted;
    bool _isVisible = false;
};

}  // namespace game
