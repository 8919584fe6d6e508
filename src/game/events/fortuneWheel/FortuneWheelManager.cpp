#include "game/events/fortuneWheel/FortuneWheelManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/FireBaseLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/ConfigManager.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/app/saves/RewardedAdsSaveData.h"
#include "game/calendar/EventMusic.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/fortuneWheel/names/Sounds.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/texts/Language.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/mobile/adOffers/NoRewardedAdsDialog.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

constexpr std::string_view PRIZE = "fortuneWheel_prize", CONFIG = "config";
constexpr std::string_view TICKETS[] = {"", "wood_ticket", "silver_ticket", "gold_ticket"};

Value& savedWheel() { return appData()->rewardedAdsData->fortuneNewData; }

std::string_view nameOf(SpinPayment payment) {
    return payment == SpinPayment::TUTORIAL ? "tut" : payment == SpinPayment::ADVERT ? "ads" : "ticket";
}

void pay(SpinPayment payment, FortuneSavedData& player) {
    const Date now = deviceTime();
    int& tickets = player.ticketsFor(player.multiStep);
    if (payment == SpinPayment::ADVERT) {
        player.adsViewedCount = player.advertsOn(now) + 1;
        player.lastSpinDate = now;
    } else if (tickets > 0) {
        --tickets;
    } else {
        player.lastFreeSpinDate = now;
    }
    player.isTutorialShowed = true;
    player.lastSpinType = nameOf(payment);
}

/// Each spin has its ticket, if only for the books.
void logTicket(SpinPayment payment, int wheel) {
    if (payment != SpinPayment::TICKET) CommonLogger::logCurrencyEarned(TICKETS[wheel], PRIZE, 1);
    CommonLogger::logCurrencySpend(TICKETS[wheel], PRIZE, 1);
}

void logSpin(SpinPayment payment, const FortuneSpin& spin) {
    const int item = spin.prize.kind()->economyType;
    app()->logHelper->spinFortuneWheel();
    CommonLogger::logFortuneWheel();
    if (payment == SpinPayment::ADVERT)
        RewardedAdsManager::logAdsRewards(Value::record({{"location", join("FortuneWheel", spin.wheel)},
                                                         {"itemType", item},
                                                         {"itemAmount", spin.prize.count}}));
    GameEconomyUtil::log({.action = ActionGE::Got,
                          .itemType = item,
                          .itemAmount = spin.prize.count,
                          .location = join("FortuneWheel_", nameOf(payment), "_", spin.wheel)});
}

}  // namespace

ResourceLoadLibrary FortuneWheelManager::iconSet() {
    return ResourceMapper::createInstalledLibrary("wheel_icon");
}

ResourceLoadLibrary FortuneWheelManager::dialogSet() {
    return {
        .atlasPath = "assets/{0}x/events/fortuneWheel",
        .objectName = "fortuneWheel",
        .frondelLibraries = {{"fortuneWheel_lib", "assets/events/fortuneWheel_lib.json", "fortuneWheel"}}};
}

// ---- what is saved

FortuneSavedData FortuneWheelManager::saved() { return fromValue<FortuneSavedData>(savedWheel()); }

/// No view that fails keeps a prize from being given that has just been paid for.
void FortuneWheelManager::change(const std::function<void(FortuneSavedData&)>& how) {
    FortuneSavedData player = saved();
    how(player);
    const Value config = savedWheel()[CONFIG];
    savedWheel() = toValue(player);
    savedWheel()[CONFIG] = config;
    appData()->write();
    guarded([this] { stateChanged.dispatch(); });
}

void FortuneWheelManager::clearFortuneWheelData() {
    savedWheel() = Value::record();
    change([](FortuneSavedData&) {});
}

void FortuneWheelManager::refreshEventData() {
    if (!_config) _config.restore(savedWheel()[CONFIG]);
    const char* key = appData()->wasAnyPurchase ? "fortune_wheel_config_payer" : "fortune_wheel_config";
    const bool isNew = _config.take(eventConfig(key));
    FortuneSavedData player = saved();
    player.correct(deviceTime());
    if (isNew) savedWheel()[CONFIG] = _config.source();
    if (isNew || toValue(player) != toValue(saved())) change([&](FortuneSavedData& last) { last = player; });
    if (isReady()) fetchMusic(fortuneWheel::FortuneDialogMusic);
}

bool FortuneWheelManager::isReady() const {
    return _config && _config->enabled && ConfigValidator::isConfigFitsByVersion(*_config);
}

// ---- what the player can do

FortuneRules FortuneWheelManager::rules() const { return {*_config, saved(), deviceTime()}; }

FortuneRules::State FortuneWheelManager::state() const { return rules().state(appData()->maxDoneLevel()); }

void FortuneWheelManager::swapWheelState(int wheel) {
    change([wheel](FortuneSavedData& player) { player.multiStep = wheel; });
}

int FortuneWheelManager::advertsToday() { return saved().advertsOn(deviceTime()); }

int FortuneWheelManager::anySpinCount() const {
    const FortuneRules now = rules();
    return now.spinCount(FortuneWheelData::WOOD) + now.spinCount(FortuneWheelData::SILVER) +
           now.spinCount(FortuneWheelData::GOLD);
}

void FortuneWheelManager::addTickets(int wheel, int amount) {
    change([&](FortuneSavedData& player) {
        player.ticketsFor(wheel) = MathUtils::addUpToLimit(player.ticketsFor(wheel), amount);
    });
}

bool FortuneWheelManager::canShowTutorial() const {
    return IsEventReady() && rules().canShowTutorial(appData()->maxDoneLevel());
}

/// Every few levels, until a day has passed without a spin for an advert.
bool FortuneWheelManager::canShowPopUP() const {
    if (!IsEventReady() || appData()->maxDoneLevel() < _config->popUpLevel) return false;
    const FortuneRules now = rules();
    return now.saved.countOfPlayedLevels >= _config->playCount && now.isAdAllowedByAttempts() &&
           now.now - now.saved.lastSpinDate >= days(1) && RewardedAdsManager::isAdAvailable();
}

void FortuneWheelManager::disableShowNewIcon() {
    if (canShowNewIcon()) change([](FortuneSavedData& player) { player.canShowNewSign = false; });
}

void FortuneWheelManager::increaseDayPlay() {
    change([](FortuneSavedData& player) {
        player.countOfPlayedLevels = MathUtils::addUpToLimit(player.countOfPlayedLevels, 1);
    });
}

void FortuneWheelManager::resetDayPlays() {
    change([](FortuneSavedData& player) { player.countOfPlayedLevels = 0; });
}

// ---- a spin

void FortuneWheelManager::spin(const std::vector<FortuneWheelPrize>& sectors,
                               Callback<std::optional<FortuneSpin>> done) {
    if (!IsEventReady() || rules().spinCount(wheelStep()) == 0) return done({});
    const SpinPayment payment = rules().payment(appData()->maxDoneLevel());
    if (payment != SpinPayment::ADVERT) return done(turn(payment, sectors));
    if (!RewardedAdsManager::isAdAvailable()) {
        showDialog<NoRewardedAdsDialog>(this, getText("cant_watch"));
        app()->rewardedAdsManager->logNoAdsDialogShown();
        return done({});
    }
    app()->rewardedAdsManager->tryToShowRewardedAd(RewardedAdsManager::Ad_Placement_FortuneWheel,
                                                   on(this, [this, sectors, done](bool isWatched) {
                                                       if (isWatched)
                                                           return done(turn(SpinPayment::ADVERT, sectors));
                                                       done({});
                                                       stateChanged.dispatch();
                                                   }));
}

/// All of it is one save, whatever becomes of the wheel that shows it.
FortuneSpin FortuneWheelManager::turn(SpinPayment payment, const std::vector<FortuneWheelPrize>& sectors) {
    FortuneSpin spin{.wheel = wheelStep(), .sector = draw(sectors)};
    spin.prize = sectors[spin.sector];
    change([payment](FortuneSavedData& player) { pay(payment, player); });
    logTicket(payment, spin.wheel);

    spin.reward = make<BoostersModel>(std::vector{GiftBoosterData(spin.prize.gift())},
                                      BoostersModel::FORTUNE_WHEEL_PRIZE, PRIZE);
    constexpr bool COUNTERS_WAIT_FOR_THE_SHOW = false;
    spin.reward->addReward(COUNTERS_WAIT_FOR_THE_SHOW);

    const int ticket = spin.prize.ticketFor();
    spin.nextWheel = ticket > 0 ? ticket : rules().nextWheel();
    swapWheelState(spin.nextWheel);
    logSpin(payment, spin);
    return spin;
}

int FortuneWheelManager::draw(const std::vector<FortuneWheelPrize>& sectors) const {
    constexpr int FAR = 40;
    std::vector<int> weights;
    for (const FortuneWheelPrize& prize : sectors) {
        const bool isWanted =
            cheatSelection == ANY || (cheatSelection == A_TICKET) == (prize.ticketFor() > 0);
        weights.push_back(!isWanted ? 0 : appData()->maxDoneLevel() >= FAR ? prize.chance : prize.chance2);
    }
    return RandomUtil::chooseWeighedItem(weights);
}

// ---- the experiment

bool FortuneWheelManager::isQualified() const {
    return _config && !appData()->wasAnyPurchase && appData()->daysActive > _config->activeDaysForTest;
}

/// The configuration service puts a player into a group by that event, and tells with its next answer.
void FortuneWheelManager::tryStartAbTest() {
    const auto again = on<&FortuneWheelManager::tryStartAbTest>(this);
    if (!isQualified()) return app()->onActivatedEvent.addListener(again);
    app()->onActivatedEvent.removeListener(again);
    FireBaseLogger::logEvent("fortune_wheel_ab_test_started");
    ConfigManager::instance()->fetchConfigs();
}

platform::Future<int> FortuneWheelManager::getABTestGroupAsync(int /*groupsCount*/) {
    return _config ? _config->abTestGroup : -1;
}

}  // namespace game
