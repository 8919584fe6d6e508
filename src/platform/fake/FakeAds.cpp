#include "platform/fake/FakeAds.h"

#include "core/Text.h"

namespace platform {

using core::on;

namespace {

constexpr const char *REWARD = "Reward", *CLOSE = "Close", *FAIL_TO_PLAY = "Fail";

}  // namespace

void FakeAds::sendLater(AdKind kind, AdMoment moment) {
    _time->post(Callback<>(on(this, [=, this] { send(kind, moment); })));
}

void FakeAds::loadInterstitial() {
    if (!_isStarted) return;
    _loading = _time->after(loadMilliseconds, on(this, [this] {
                                _isInterstitialLoaded = hasInterstitials;
                                send(AdKind::INTERSTITIAL,
                                     hasInterstitials ? AdMoment::LOADED : AdMoment::LOAD_FAILED);
                            }));
}

void FakeAds::showInterstitial(std::string_view where) {
    placement = where;
    if (!std::exchange(_isInterstitialLoaded, false))
        return sendLater(AdKind::INTERSTITIAL, AdMoment::SHOW_FAILED);
    coverGame(AdKind::INTERSTITIAL, core::join("A picture, at \"", where, "\""), {CLOSE, FAIL_TO_PLAY});
}

void FakeAds::showRewarded() {
    if (!isRewardedAvailable()) return sendLater(AdKind::REWARDED, AdMoment::SHOW_FAILED);
    coverGame(AdKind::REWARDED, "A film that pays when it is watched to its end",
              {REWARD, CLOSE, FAIL_TO_PLAY});
}

void FakeAds::coverGame(AdKind kind, const std::string& what, const std::vector<std::string>& buttons) {
    sendLater(kind, AdMoment::OPENED);
    _time->post(Callback<>(on<&LifecycleApp::enterBackground>(_app.get())));
    const auto answered = [=, this](const Answer& answer) {
        end(kind, answer.button > 0 ? buttons[answer.button - 1] : CLOSE);
    };
    _question = _prompt->ask({"Test advert", what, buttons}, on(this, answered));
}

void FakeAds::end(AdKind kind, std::string_view button) {
    _app->enterForeground();
    if (button == FAIL_TO_PLAY) return send(kind, AdMoment::SHOW_FAILED);
    if (kind == AdKind::INTERSTITIAL) send(kind, AdMoment::SHOWN);
    if (button == REWARD && !isRewardLate) send(kind, AdMoment::REWARDED);
    send(kind, AdMoment::CLOSED);
    if (button == REWARD && isRewardLate) send(kind, AdMoment::REWARDED);
}

void FakeAds::loadBanner(bool isAtTop) {
    if (!_isStarted) return;
    _bannerLoading =
        _time->after(loadMilliseconds, on(this, [=, this] {
                         if (hasBanners) _banner = {isAtTop, false};
                         send(AdKind::BANNER, hasBanners ? AdMoment::LOADED : AdMoment::LOAD_FAILED);
                     }));
}

void FakeAds::showBanner() {
    if (!_banner) return;
    _banner->isShown = true;
    if (bannerPainter) _bannerPicture = bannerPainter(_banner->isAtTop);
}

void FakeAds::hideBanner() {
    if (_banner) _banner->isShown = false;
    _bannerPicture = {};
}

void FakeAds::destroyBanner() {
    _bannerLoading = {};
    _bannerPicture = {};
    _banner.reset();
}

}  // namespace platform
