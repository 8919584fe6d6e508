#include "game/play/sale/BoosterSaleManager.h"

#include "game/analytics/StatisticSavableData.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/play/boosterShop/BoosterItemData.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

/// The running try counts as a loss.
bool isEveryNthTry(int n) {
    const int tries =
        appData()->levelsLoseData->getLoseCountForLevel(appData()->levelNum, GameMode::GetMode());
    return tries > 0 && tries % n == 0;
}

int daysPlayedSince(Date date) {
    const auto isLater = [&](const OneDayData& day) { return day.date > date; };
    return static_cast<int>(std::ranges::count_if(appData()->statisticData->pastDaysData, isLater));
}

}  // namespace

void BoosterSaleManager::refreshEventData() {
    const Value& external = RemoteConfigSlots::instance().boosterSaleConfig;
    if (external.isNone()) return;
    _config = fromValue<BoosterSaleConfig>(external);
    _config.discount = std::clamp(_config.discount, 0, 100);
    appData()->boosterSaleConfig = toValue(_config);
    appData()->write();
    _localData = fromValue<BoosterSaleLocalData>(appData()->boosterSaleData);
    resetOfferLocalData();
    app()->onlineTimeManager->onTimeReceivedEvent.addListener(
        on<&BoosterSaleManager::resetOfferLocalData>(this));
}

const BoosterKind* BoosterSaleManager::offerAtLevelStart() {
    resetOfferLocalData();
    const bool isRunning = isTimed() && Date{_localData.saleStartTime} < serverTime() && timeLeft() > 0ms;
    if (!isRunning || !ConfigValidator::isConfigFitsByVersion(_config)) return nullptr;
    return BoosterKind::find(_localData.boosterType);
}

const BoosterKind* BoosterSaleManager::offerAfterTurn(int movesLeft) const {
    if (!(isTimed() ? isDueByTime(movesLeft) : isDueByCount(movesLeft))) return nullptr;
    const std::vector<std::string> empty = BoosterUtil::getZeroBoostersArray(GameMode::GetMode());
    if (empty.empty()) return nullptr;
    return BoosterKind::find(empty[RandomUtil::generateRandom(0, static_cast<int>(empty.size()))]);
}

bool BoosterSaleManager::isDueByCount(int movesLeft) const {
    const std::optional<Date>& purchase = appData()->lastBoostersPurchasedDate;
    return movesLeft == GamePlayConfig::MOVES_LEFT_BOOSTER_SALE &&
           isEveryNthTry(GamePlayConfig::LOSES_COUNT_FOR_SALE) &&
           (!purchase ||
            TimeUtils::getDaysBetween(*purchase, deviceTime()) >= GamePlayConfig::DAYS_NO_BOOSTERS_PURCH);
}

bool BoosterSaleManager::isDueByTime(int movesLeft) const {
    const std::optional<Date>& purchase = appData()->lastBoostersPurchasedDate;
    const double sinceLastOffer = (serverTime() - Date{_localData.lastOfferAvailableTime}) / 1s;
    return movesLeft == _config.movesBeforeSale && ConfigValidator::isConfigFitsByVersion(_config) &&
           sinceLastOffer >= _config.saleDelayBeforeNextInSeconds &&
           (_config.losesCount == 0 || isEveryNthTry(_config.losesCount)) &&
           (!purchase || daysPlayedSince(*purchase) >= _config.daysBetweenBoostersPurchase);
}

Span BoosterSaleManager::timeLeft() const {
    const Date end = Date{_localData.saleStartTime} + _config.saleDurationInSeconds * 1s;
    return end - serverTime();
}

BoosterSaleTerms BoosterSaleManager::termsOf(const BoosterKind& kind) const {
    const int i = kind.number - 1;
    if (!isTimed())
        return {GamePlayConfig::BOOSTER_SALE_COUNT[i], GamePlayConfig::BOOSTER_SALE_PRICE[i],
                GamePlayConfig::BOOSTER_SALE[i]};
    const auto& pack = BoosterItemData::of(kind.number);
    return {pack.count, (pack.price * (100 - _config.discount) + 50) / 100, _config.discount};
}

void BoosterSaleManager::saveOfferBought() {
    _localData.offerBought = isTimed();
    resetOfferLocalData();
}

void BoosterSaleManager::resetOfferLocalData() {
    if (!isTimed() || (!_localData.offerBought && timeLeft() >= 0ms)) return;
    _localData = {.lastOfferAvailableTime = _localData.lastOfferAvailableTime, .boosterType = ""};
    appData()->boosterSaleData = toValue(_localData);
    appData()->write();
}

}  // namespace game
