#pragma once
// Waits for a phone: only there does a platform ask for consent.
#include "game/app/Singleton.h"
#include "platform/Device.h"

namespace game {

/// Why the page of consent has given no answer.
struct ConsentManagerError {
    static constexpr std::string_view TIMEOUT = "timeout", ERROR = "error";
    std::string_view reason;
};

/// The page on which a consent platform would ask the player. It is switched off: where consent must be
/// asked, the game takes it as refused.
class ConsentManager : public Singleton {
public:
    static ConsentManager* getInstance() { return singleton<ConsentManager>(); }

    // What `log` tells.
    static constexpr std::string_view NEED_TO_SHOW = "need_to_show", START_OPENING = "start_opening",
                                      OPENED = "opened", ACCEPT_ALL = "ACCEPT_ALL", SAVE = "SAVE",
                                      ACCEPTED = "accepted", DENIED = "denied", CLOSED = "closed";

    /// Whether it has opened. If not, nobody is called back.
    bool showConsent(platform::Area /*viewPort*/, std::string_view /*serverPath*/, Callback<> /*answered*/,
                     Callback<ConsentManagerError> /*failed*/) {
        return false;
    }
    bool consentOpen() const { return false; }
    void closeWebViewCheat() { webViewClosed.dispatch(); }

    EventSender<> webViewClosed{this};
    EventSender<std::string> log{this};
};

}  // namespace game
