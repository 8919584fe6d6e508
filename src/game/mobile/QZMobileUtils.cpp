#include "game/mobile/QZMobileUtils.h"

#include "core/Context.h"
#include "core/DateText.h"
#include "core/Json.h"
#include "core/Text.h"
#include "game/app/Config.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/Banner.h"
#include "game/mobile/ads/Interstitials.h"
#include "game/mobile/ads/IronSourceAdsProvider.h"
#include "game/mobile/consent/PolicyAlerts.h"
#include "game/mobile/links/CrossPromotion.h"
#include "game/mobile/reminders/Reminders.h"
#include "game/mobile/updates/CachedFiles.h"
#include "game/mobile/updates/UpdateCheck.h"
#include "platform/App.h"
#include "platform/Business.h"
#include "platform/Device.h"
#include "platform/Prompt.h"

namespace game {

using namespace core;

namespace {

constexpr double SHORT_ABSENCE = 5 * TimeUtils::MINUTE;

QZMobileUtils::Handlers& handlers() { return *singleton<QZMobileUtils::Handlers>(); }

/// What is known for this run only.
struct MobileRun {
    double leftAt = 0;
};

void onLeft() {
    singleton<MobileRun>()->leftAt = TimeUtils::now().milliseconds;
    MobileData::instance().save();  // what the disk has refused
    global<platform::Device>()->keepAwake(false);
}

void onReturned() {
    global<platform::Device>()->keepAwake(true);
    singleton<PolicyAlerts>()->tellOfUpdate();
    if (TimeUtils::now().milliseconds - singleton<MobileRun>()->leftAt >= SHORT_ABSENCE)
        MobileData::instance().noteReturn();
}

/// These hold at the next start too, before the server has answered.
void saveRemoteSettings(const Value& remote) {
    MobileData& data = MobileData::instance();
    if (remote["fsAds"].isRecord() && !Config::CONFIG().paid) data.fsadstrategy = remote["fsAds"];
    data.iapsaledata = remote["iapsale"];
    data.iappushdata = remote["iappush"];
    if (const Value* day = remote.find("ppDate")) data.ppDate = day->integer();
    data.save();
}

}  // namespace

void QZMobileUtils::init(Handlers gameHandlers) {
    handlers() = std::move(gameHandlers);
    startAttribution(handlers().attributionAnswered, MobileData::instance().firstlaunch);
    Reminders::init(handlers().pushRegistered, handlers().pushSelected);
    listenToDevice();
}

void QZMobileUtils::listenToDevice() {
    askForAdvertisingId();
    global<platform::Device>()->keepAwake(true);
    global<platform::App>()->background.addListener(always(onLeft));
    global<platform::App>()->foreground.addListener(always(onReturned));
}

void QZMobileUtils::setRemoteConfig(const Value& remote) {
    RemoteSettings::instance().isReady = true;
    if (remote.isNone()) {
        Reminders::scheduleNotifications();
        return showWaitingAds();
    }
    RemoteSettings::instance().take(remote);
    CrossPromotion::getInstance()->setGames(RemoteSettings::instance().promoGames,
                                            RemoteSettings::instance().promoIDs);
    saveRemoteSettings(remote);
    if (remote.find("ppDate")) singleton<PolicyAlerts>()->tellOfUpdate();
    UpdateCheck::run(remote, handlers().update, always(showWaitingAds));
    CachedFiles::getInstance()->checkLevelsFile(remote);
}

const Value& QZMobileUtils::getGameData() { return RemoteSettings::instance().gamedata; }

bool QZMobileUtils::showHiddenIAPs() {
    return RemoteSettings::instance().reviewVersion == Config::CONFIG().version;
}

void QZMobileUtils::showWaitingAds() {
    singleton<Banner>()->showIfWaiting();
    singleton<Interstitials>()->showIfWaiting();
}

void QZMobileUtils::initAdsProvider() {
    const auto* service = global<platform::Ads>();
    const std::string& key = Config::CONFIG().adsProviderAppKey;
    if (!service || !service->isSupported() || key.empty() || adsProvider()) return;
    IAdsProvider* provider = make<IronSourceAdsProvider>(global<platform::Ads>());
    Context::current().set<IAdsProvider>(provider);
    if (const auto consent = MobileData::instance().eabTCF) provider->setConsent(*consent);
    provider->init(key);
    provider->registerAdNetwork();
}

void QZMobileUtils::appActivatedHandler() {
    if (adsProvider()) adsProvider()->appActivatedHandler();
}

void QZMobileUtils::appDeactivatedHandler() {
    if (adsProvider()) adsProvider()->appDeactivatedHandler();
}

void QZMobileUtils::validateAdsIntegration() {
    if (adsProvider()) adsProvider()->validateIntegration();
}

void QZMobileUtils::clearSavedData() {
    MobileData::instance().reset();
    if (auto* shop = global<platform::Shop>()) shop->setPayer(false);
}

bool QZMobileUtils::isPayingUser() {
    const auto* shop = global<platform::Shop>();
    return shop && shop->isPayer();
}

bool QZMobileUtils::isPPAccepted() { return MobileData::instance().pptosAccepted; }

void QZMobileUtils::savePPAcceptionDate() {
    registerAttributionEvent("pp_action", Value::record({{"action", "pptosAccepted"}}));
    MobileData& data = MobileData::instance();
    data.pptosAccepted = true;
    data.ppAcceptedDate = toInt32(toNumber(replaceAll(toDateText(TimeUtils::now()).substr(0, 10), "-", "")));
    data.save();
}

void QZMobileUtils::showAlert(std::string_view message, std::string_view title, std::string_view closeLabel,
                              std::string_view otherLabel, Callback<int> closeHandler) {
    auto* prompt = global<platform::Prompt>();
    if (!prompt) return;
    platform::Question question;
    question.title = title;
    question.message = message;
    question.buttons.emplace_back(closeLabel);
    if (!otherLabel.empty()) question.buttons.emplace_back(otherLabel);
    const auto answered = [closeHandler](const platform::Answer& answer) { closeHandler(answer.button); };
    prompt->ask(question, always(answered)).detach();
}

std::string QZMobileUtils::staticFilesBase() {
    const BuildConfig& config = Config::CONFIG();
    return join("https://", config.serverid.empty() ? config.gameid : config.serverid,
                config.staticHostSuffix);
}

}  // namespace game
