#pragma once
#include <optional>

#include "game/mobile/ads/IAdsProvider.h"
#include "platform/Job.h"

namespace game {

/// Adverts that fill the screen between two levels, as often as AdPacing lets them.
class Interstitials : public Object {
public:
    static constexpr std::string_view ADLOCATION_DEFAULT = "default", ADLOCATION_INTERLEVEL = "interlevel",
                                      ADLOCATION_GAMEOVER = "gameover", ADLOCATION_DAILYBONUS = "dailybonus";
    struct Request {
        std::string location{ADLOCATION_DEFAULT};
        Callback<bool /*wasShown*/> done = {};
        Callback<> started = {};  // it is about to take the screen
        double timeout = 10;      // seconds in which it has to load
    };

    /// Answers once, perhaps at once. Before the remote settings have come it waits for them. While an advert
    /// is on its way, a new request takes the place of its request.
    void showFullscreenAd(Request request);
    /// Until the remote settings switch them on again.
    void disableFSAds();
    void showIfWaiting();

private:
    bool isOff() const;
    void wait(Request request);
    void tryIfDue();
    void tryNextNetwork();
    void onProvider(Object* sender, AdsProviderEventType event);
    void answer(bool wasShown);

    std::optional<Request> _request, _waiting;
    int _triesLeft = 0;
    platform::Job _timeout;
};

}  // namespace game
