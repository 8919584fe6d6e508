#pragma once
#include "core/Record.h"
#include "platform/Business.h"
#include "platform/LifecycleApp.h"
#include "platform/Prompt.h"

namespace platform {

/// Adverts without pictures: a person, a script or a test says how each one ends. Meanwhile the game is in
/// the background, as behind a real one.
class FakeAds : public Ads {
public:
    FakeAds(Time* time, Prompt* prompt, LifecycleApp* app) : _time(time), _prompt(prompt), _app(app) {}

    bool isThere = true;
    bool hasInterstitials = true, hasVideos = true, hasBanners = true;  // or there is none for this player
    double loadMilliseconds = 500;
    bool isRewardLate = false;  // it comes when the video has closed
    static constexpr auto fields =
        core::record<&FakeAds::isThere, &FakeAds::hasInterstitials, &FakeAds::hasVideos, &FakeAds::hasBanners,
                     &FakeAds::loadMilliseconds, &FakeAds::isRewardLate>();

    /// What the game has told the service.
    std::optional<bool> consent;
    std::string placement;
    bool isPaused = false, isMonitored = false, isRegistered = false, isChecked = false;

    struct Banner {
        bool isAtTop = false;
        bool isShown = false;
    };
    const std::optional<Banner>& banner() const { return _banner; }
    /// Brings it before a person's eyes, until the job ends.
    std::function<Job(bool isAtTop)> bannerPainter;

    bool isSupported() const override { return isThere; }
    void start(std::string_view) override { _isStarted = isThere; }
    void startQualityMonitor(std::string_view) override { isMonitored = !_isStarted; }
    void registerForAttribution() override { isRegistered = _isStarted; }
    void checkIntegration() override { isChecked = true; }
    void setConsent(bool isGiven) override { consent = isGiven; }
    void resumed() override { isPaused = false; }
    void paused() override { isPaused = true; }

    void loadInterstitial() override;
    bool isInterstitialLoaded() const override { return _isInterstitialLoaded; }
    void showInterstitial(std::string_view placement) override;
    bool isRewardedAvailable() const override { return _isStarted && hasVideos; }
    void showRewarded() override;

    void loadBanner(bool isAtTop) override;
    void showBanner() override;
    void hideBanner() override;
    void destroyBanner() override;

private:
    void coverGame(AdKind kind, const std::string& what, const std::vector<std::string>& buttons);
    void end(AdKind kind, std::string_view button);
    void send(AdKind kind, AdMoment moment) { happened.dispatch({kind, moment}); }
    void sendLater(AdKind kind, AdMoment moment);

    const core::Ref<Time> _time;
    const core::Ref<Prompt> _prompt;
    const core::Ref<LifecycleApp> _app;
    bool _isStarted = false, _isInterstitialLoaded = false;
    std::optional<Banner> _banner;
    Job _loading, _bannerLoading, _bannerPicture, _question;
};

}  // namespace platform
