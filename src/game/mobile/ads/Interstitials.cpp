/*
 * Takes a request for a full-screen advert through its checks, the loading and the showing, and
 * reports whether one was shown. A request that comes before the remote settings is parked until
 * showIfWaiting; otherwise AdPacing decides whether an advert is due. From then on the provider's
 * events drive the work, until answer ends it on closing, failure or timeout.
 */
#include "game/mobile/ads/Interstitials.h"

#include "game/app/Config.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/AdPacing.h"
#include "game/mobile/ads/RewardedVideos.h"
#include "platform/Business.h"
#include "platform/Time.h"

namespace game {

namespace {

constexpr std::string_view OUR_NETWORK = "is";  // the provider's; there are no others to try

void beginInterval() {
    MobileData::instance().lastFullscreenAdTime = TimeUtils::now().milliseconds;
    MobileData::instance().save();
}

}  // namespace

void Interstitials::showFullscreenAd(Request request) {
    if (isOff()) return request.done(false);
    if (!RemoteSettings::instance().isReady) return wait(std::move(request));
    // A try starts only if none was open; otherwise the running one, with its timeout and tries
    // left, goes on for the new request.
    if (!std::exchange(_request, std::move(request))) tryIfDue();
}

void Interstitials::disableFSAds() { RemoteSettings::instance().fullscreenAds = false; }

/// A rewarded advert that is slow to come may be an interstitial too, and the provider has only one.
bool Interstitials::isOff() const {
    const auto* shop = global<platform::Shop>();
    return Config::CONFIG().paid || !RemoteSettings::instance().fullscreenAds || (shop && shop->isBusy()) ||
           singleton<RewardedVideos>()->isBusy();
}

void Interstitials::wait(Request request) {
    if (const auto replaced = std::exchange(_waiting, std::move(request))) replaced->done(false);
}

void Interstitials::showIfWaiting() {
    if (const auto waiting = std::exchange(_waiting, std::nullopt)) showFullscreenAd(*waiting);
}

void Interstitials::tryIfDue() {
    const AdPacing pacing{MobileData::instance(), RemoteSettings::instance(), TimeUtils::now().milliseconds};
    const AdPacing::Verdict verdict = pacing.verdict(_request->location);
    // The first launch gets no advert, but the time is noted as if one had been shown.
    if (verdict == AdPacing::FIRST_LAUNCH) beginInterval();
    if (verdict != AdPacing::DUE || !adsProvider()) return answer(false);

    const Value::List& groups = pacing.networks(_request->location);
    const Value& group = groups[RandomUtil::generateRandom(0, std::ssize(groups))];
    // One try for each entry of ours: a group of "is", "x", "is" gives two, and a group without
    // any is answered with false at once.
    _triesLeft = std::ranges::count(group.list(), OUR_NETWORK, &Value::textContent);
    _timeout = global<platform::Time>()->after(TimeUtils::secondsToMs(_request->timeout),
                                               on(this, [this] { answer(false); }));
    // The provider may report an advert ready inside the call below, so the listener has to be
    // there first.
    adsProvider()->happened.addListener(on<&Interstitials::onProvider>(this));
    tryNextNetwork();
}

void Interstitials::tryNextNetwork() {
    if (_triesLeft-- > 0)
        adsProvider()->startShowInterstitial(_request->location);
    else
        answer(false);
}

void Interstitials::onProvider(Object*, AdsProviderEventType event) {
    using enum AdsProviderEventType;
    switch (event) {
        case INTERSTITIAL_FAILED:
            return tryNextNetwork();
        case INTERSTITIAL_READY_TO_SHOW:
            // The limit is for loading, all tries together; an advert on the screen may take
            // longer.
            _timeout.cancel();
            _request->started();
            return adsProvider()->showInterstitial();
        case INTERSTITIAL_SHOWN:
            return beginInterval();
        case INTERSTITIAL_CLOSED:
            return answer(true);
        case INTERSTITIAL_SHOW_FAILED:
            return answer(false);
        default:
            return;
    }
}

void Interstitials::answer(bool wasShown) {
    _timeout.cancel();
    // Listeners and request are gone before the callback runs, so it can ask for the next advert
    // without that being undone.
    if (adsProvider()) adsProvider()->happened.removeListenersOf(this);
    std::exchange(_request, std::nullopt)->done(wasShown);
}

}  // namespace game
