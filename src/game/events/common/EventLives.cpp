#include "game/events/common/EventLives.h"

#include "engine/anim/Clock.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/ads/RewardedAdsManager.h"
#include "game/names/Sounds.h"
#include "game/rewards/BoostersModel.h"
#include "game/wallet/DiamondsProcessor.h"

namespace game {

void EventLives::build() {
    Controller::build();
    // The clock of the animations stands still while the player is away.
    listen(app()->onDeActivatedEvent, [this] { _isPlayerHere = false; });
    listen(app()->onActivatedEvent, on<&EventLives::update>(this));
    listen(app()->onlineTimeManager->onTimeReceivedEvent, on<&EventLives::update>(this));
    update();
}

// ---- time

void EventLives::passTime(LivesRecord& record) const {
    lives::passTime(record, _rules, now(), _isPlayerHere ? lives::PLAYING : lives::AWAY);
}

LivesRecord EventLives::current() const {
    LivesRecord record = _record();
    passTime(record);
    return record;
}

double EventLives::unlimitedLeft() const { return lives::unlimitedLeft(current(), now()); }
double EventLives::untilNext() const { return lives::untilNext(current(), _rules, now()); }
double EventLives::untilFull() const { return lives::untilFull(current(), _rules, now()); }

void EventLives::update() {
    change([](LivesRecord&) {});
}

void EventLives::change(const std::function<void(LivesRecord&)>& act) {
    LivesRecord& record = _record();
    const LivesRecord before = record;
    passTime(record);
    const bool hasReturned = !std::exchange(_isPlayerHere, true);
    act(record);
    if (record != before) _rules.save();
    if (areFull()) _need = free(_need);
    waitForNext();
    if (record != before || hasReturned) changed.dispatch();
}

void EventLives::waitForNext() {
    free(_next);
    const double left = areUnlimited() ? unlimitedLeft() : untilNext();
    if (left > 0) _next = after(TimeUtils::msToSeconds(left), on<&EventLives::update>(this));
}

void EventLives::onPlaceOpened() {
    update();
    startUnlimited();
}

// ---- levels

bool EventLives::reserve() {
    if (count() <= 0) return false;
    change([this](LivesRecord& record) { lives::reserve(record, _rules, now()); });
    return true;
}

void EventLives::onWon() {
    change([this](LivesRecord& record) {
        lives::release(record);
        lives::close(record, _rules);
    });
}

void EventLives::onLost() {
    change([this](LivesRecord& record) { lives::close(record, _rules); });
}

// ---- presents

void EventLives::addUnlimited(int minutes) {
    if (minutes <= 0) return;
    change([&](LivesRecord& record) {
        if (_shownReward)
            record.unlimitedToCome = MathUtils::addUpToLimit(record.unlimitedToCome, minutes);
        else
            lives::addUnlimited(record, _rules, now(), minutes);
    });
}

void EventLives::beginAfter(BoostersModel* reward) {
    _shownReward = reward;
    reward->registerUpdateCounterStrategy("eventLives", on<&EventLives::startUnlimited>(this));
}

void EventLives::startUnlimited() {
    _shownReward = nullptr;
    addUnlimited(std::exchange(_record().unlimitedToCome, 0));
}

// ---- a life for a video

bool EventLives::canWatchVideo() const {
    const LivesRecord& record = _record();
    const bool isToday = TimeUtils::isTheSameDays(record.adsWatchDate, TimeUtils::now());
    return (isToday ? record.adsWatchCount : 0) < _rules.videos && RewardedAdsManager::isAdAvailable();
}

void EventLives::watchVideo(Callback<bool> done) {
    update();
    if (_rules.hours() <= 0) return done(true);  // the event is over
    const auto end = [this, done](bool isWatched) {
        if (isWatched) onWatched();
        done(isWatched);
    };
    app()->rewardedAdsManager->tryToShowRewardedAd(_rules.source, on(this, end));
}

void EventLives::onWatched() {
    RewardedAdsManager::logAdsRewards(Value::record(
        {{"location", _rules.location()}, {"itemType", _rules.videoItemType}, {"itemAmount", 1}}));
    change([this](LivesRecord& record) {
        const Date today = TimeUtils::now();
        if (!TimeUtils::isTheSameDays(record.adsWatchDate, today)) record.adsWatchCount = 0;
        ++record.adsWatchCount;
        record.adsWatchDate = today;
        lives::addOne(record, _rules);
    });
}

// ---- all lives for diamonds

bool EventLives::refill(Callback<bool> done) {
    update();
    if (areFull()) {
        done(true);
        return true;
    }
    if (!_need) _need = own(make<Controller>());
    const Callback<> paid = on(this, [this, done] {
        onPaid();
        done(true);
    });
    const Callback<> refused = on(this, [this, done] { done(areFull()); });
    return DiamondsProcessor::getInstance()->spend(_rules.price, paid.tiedTo(_need), refused);
}

void EventLives::onPaid() {
    GameEconomyUtil::log({.action = ActionGE::Spent,
                          .itemType = ItemTypeGE::Diamonds,
                          .itemAmount = _rules.price,
                          .location = _rules.location(),
                          .itemPType = _rules.itemType,
                          .itemPAmount = missing()});
    CommonLogger::logCurrencySpend(GamePlayConfig::BONUS_DIAMONDS, _rules.source, _rules.price);
    playSound(BuyS);
    change([this](LivesRecord& record) { lives::refill(record, _rules); });
}

}  // namespace game
