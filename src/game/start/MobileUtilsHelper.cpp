/*
 * Carries a reward from a push to the player in stages. onPushSelected reads it, keep waits for
 * the saved state and stores it in PushGifts, and deliver tries again each second until it can be
 * given. Because the gifts lie in PushGifts, the first delivery after the start also finds those
 * that were stored earlier.
 */
#include "game/start/MobileUtilsHelper.h"

#include <limits>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/DeepLinkManager.h"
#include "game/mobile/updates/UpdateDialogResolver.h"
#include "game/rewards/FreeGifts.h"
#include "platform/App.h"
#include "platform/Reports.h"

namespace game {

namespace {

constexpr double UNTIL_NEXT_TRY = 1, UNTIL_SAVED_STATE = 0.1;  // seconds

/// A number, or a text with a quote that somebody forgot in it. What is beyond all sense is cut.
int amountOf(const Value& payload) {
    std::string text = payload["rewardAmount"].text();
    // Only the first quote goes: 50 with a quote behind it is read as 50.
    if (const size_t quote = text.find('"'); quote != std::string::npos) text.erase(quote, 1);
    const double amount = toNumber(text);
    // The limit is applied before the cast, which is undefined for a double beyond the range of
    // int. Fractions are cut, so 2.9 gives 2. What is below 1, or NaN, gives 0, and onPushSelected
    // drops that.
    return amount >= 1 ? static_cast<int>(std::min<double>(amount, std::numeric_limits<int>::max())) : 0;
}

}  // namespace

void MobileUtilsHelper::build() {
    QZMobileUtils::init({on(this, [](const Update& update) { UpdateDialogResolver::update() = update; }),
                         on<&MobileUtilsHelper::onPushRegistered>(this),
                         on<&MobileUtilsHelper::onPushSelected>(this),
                         on<&DeepLinkManager::appsFlyerAttributionHandler>(DeepLinkManager::getInstance())});
    if (auto* crashes = global<platform::Crashes>()) crashes->start();
    after(UNTIL_NEXT_TRY, on<&MobileUtilsHelper::deliver>(this));  // what an earlier run has left
}

void MobileUtilsHelper::tryToRegisterPlayerId() {
    const auto* application = global<Application>();
    // An empty id means that the player is not known yet. Nothing is sent then and nothing is
    // tried again here, so it must be called once more when the id is there.
    if (application && application->data && !application->data->playerId().empty())
        QZMobileUtils::registerPlayerID(application->data->playerId());
}

void MobileUtilsHelper::onPushRegistered() {
    const auto* application = global<Application>();
    if (application && application->parseDB && !application->data->playerId().empty())
        application->parseDB->registerInstallation();
}

void MobileUtilsHelper::onPushSelected(const Value& payload) {
    const std::string& item = payload["rewardItem"].textContent();
    const int amount = amountOf(payload);
    if (!item.empty() && amount >= 1) keep(item, amount);
}

/// As soon as there is a saved state.
void MobileUtilsHelper::keep(const std::string& item, int amount) {
    const auto* application = global<Application>();
    if (application && application->data) {
        PushGifts::getInstance()->keep(item, amount);
        deliver();
    } else {
        // Item and amount are copied into the callback, because the payload they came from need
        // not live that long.
        after(UNTIL_SAVED_STATE, [=, this] { keep(item, amount); });
    }
}

void MobileUtilsHelper::deliver() {
    const auto* application = global<Application>();
    const bool isKnown = application && application->data;
    // Ends the chain of tries once there is a saved state and no gift in it; keep starts a new
    // one. Before there is a saved state nobody can tell, so the tries go on.
    if (isKnown && !PushGifts::getInstance()->areWaiting()) return;
    // Gives the gifts when the app is active, and ends this chain too.
    if (isKnown && isReadyForRewards())
        return global<platform::App>()->whenActive(on<&PushGifts::give>(PushGifts::getInstance()));
    // Rewards wait for the UI files, so their loading is asked for on each try that comes too
    // early.
    if (application && application->commonLoad) application->commonLoad->loadUI();
    after(UNTIL_NEXT_TRY, on<&MobileUtilsHelper::deliver>(this));
}

// Needs the saved state and the accepted policy. After that the loading of the UI decides, or,
// where there is no commonLoad, whether the application has reached its responsive state.
bool MobileUtilsHelper::isReadyForRewards() {
    const auto* application = global<Application>();
    if (!application || !application->data || !QZMobileUtils::isPPAccepted()) return false;
    return application->commonLoad ? application->commonLoad->wasUILoadingFinished()
                                   : application->wasLoadedToResponsiveState;
}

}  // namespace game
