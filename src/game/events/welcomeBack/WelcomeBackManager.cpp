#include "game/events/welcomeBack/WelcomeBackManager.h"

#include "game/app/remote/BaseConfigSubscriber.h"
#include "game/app/remote/ConfigManager.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/calendar/EventFacts.h"
#include "game/kit/tools/Clocks.h"

namespace game {

void WelcomeBackManager::build() {
    _configSubscriber = make<FirebaseRemoteConfigSubscriber>();
    _configSubscriber->updatedEvent.addListener(on<&WelcomeBackManager::onConfigDelivered>(this));
    ConfigManager::instance()->addedSubscriber(_configSubscriber);
}

void WelcomeBackManager::onConfigDelivered() {
    const Value* delivered = _configSubscriber->getRawConfig().find("welcome_back_config");
    if (!delivered) return;
    welcomeBackConfig = *delivered;
    refreshEventDataFromConfig();
}

void WelcomeBackManager::refreshEventData() {
    if (isReady() && config().ranges.empty())
        throw Error("The welcome-back configuration has no usable \"ranges\"");
}

void WelcomeBackManager::read() {
    SavedSlice::read();
    onConfigDelivered();
}

void WelcomeBackManager::clear() {
    SavedSlice::clear();
    onConfigDelivered();
}

bool WelcomeBackManager::isReady() const {
    return config().enabled && ConfigValidator::isConfigFitsByVersion(config());
}

bool WelcomeBackManager::availableByPayerType() const { return config().isMeantFor(data().wasAnyPurchase); }

std::optional<WelcomeBackRangeData> WelcomeBackManager::getAvailableRangeData() const {
    return config().rangeFor(data().prevPlayDate, serverTime());
}

std::vector<GiftData> WelcomeBackManager::availableGifts() const {
    std::vector<GiftData> gifts = getAvailableRangeData().value_or(WelcomeBackRangeData()).gifts;
    const bool isPassOn = EventFacts::get().isPassOn();
    std::erase_if(gifts, [isPassOn](const GiftData& gift) {
        return gift.count <= 0 || (gift.bonusName == "season_pass_coins" && !isPassOn);
    });
    return gifts;
}

void WelcomeBackManager::collectReward() {
    data().prevPlayDate = serverTime();
    data().write();
}

}  // namespace game
