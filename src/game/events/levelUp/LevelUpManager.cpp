#include "game/events/levelUp/LevelUpManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/analytics/StatisticManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/GameMode.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/levelUp/LevelUpSavableData.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/GiftConfig.h"

namespace game {

namespace {

constexpr int USUAL_WAY_TO_KEY = 4, ROOM_FOR_BOTH = 7;
constexpr int LEAST_DAYS = 3, HIGHEST_SEGMENT = 6;

LevelUpSavableData& slot() { return *appData()->levelUp; }

}  // namespace

// ---- what is saved

LevelUpData LevelUpManager::saved() {
    auto player = fromValue<LevelUpData>(slot().data);
    player.correct(deviceTime());
    return player;
}

void LevelUpManager::change(const std::function<void(LevelUpCycle&)>& step) {
    if (!_config) return;
    LevelUpData player = saved();
    const int before = player.chestState;
    LevelUpCycle cycle{*_config, player};
    step(cycle);
    slot().data = toValue(player);
    appData()->write();
    if (player.chestState == before) return;
    if (player.chestState == LevelUpData::KEY) postSegment(true);
    guarded([this] { stateChangedEvent.dispatch(); });
}

void LevelUpManager::clearProgress() {
    slot().data = {};
    stateChangedEvent.dispatch();
}

bool LevelUpManager::isReady() const { return _config && _config->enabled; }

/// The first refresh of a run only looks: a win that was noted in the last one has still to be booked.
void LevelUpManager::refreshEventData() {
    const Value& delivered = RemoteConfigSlots::instance().levelUpConfig;
    if (!_source) _source.restore(slot().config);
    if (ConfigValidator::isConfigFitsByVersion(delivered) && _source.takeOrSwitchOff(delivered))
        slot().config = _source.source();
    if (!_source) return;
    const bool wasReady = isReady();
    _config = *_source;
    applySegment();
    if (isReady() != wasReady) stateChangedEvent.dispatch();
    if (!std::exchange(_wasRefreshed, true) || !isReady()) return;
    change([&](LevelUpCycle& cycle) {
        const int level = appData()->maxDoneLevel();
        if (level < _config->availableFromLevel) return;
        cycle.reach(level, deviceTime());
        cycle.wait(level, deviceTime());
    });
}

// ---- the state

int LevelUpManager::levelsFoundKey() const { return _config ? _config->levelsFoundKey : USUAL_WAY_TO_KEY; }

int LevelUpManager::state() const {
    const bool isThere = IsEventReady() && appData()->maxDoneLevel() >= _config->availableFromLevel;
    return isThere ? saved().chestState : LevelUpData::NONE;
}

bool LevelUpManager::canShowWelcomeDialog() const {
    const int level = appData()->maxDoneLevel();
    return IsEventReady() && level >= _config->availableFromLevel &&
           saved().chestState <= LevelUpData::NORMAL && level < Config::LEVEL_COUNT - ROOM_FOR_BOTH;
}

int LevelUpManager::chestLevel() const {
    LevelUpData player = saved();
    return _config ? LevelUpCycle{*_config, player}.getChestLevelNumber() : -1;
}

int LevelUpManager::keyLevel() const {
    LevelUpData player = saved();
    return _config ? LevelUpCycle{*_config, player}.getKeyLevelNumber() : -1;
}

Span LevelUpManager::timeForKeyEnd() const {
    LevelUpData player = saved();
    return _config ? LevelUpCycle{*_config, player}.getTimeForKeyEnd(deviceTime()) : Span(0);
}

bool LevelUpManager::isChestLevel(int level) const {
    const int now = state();
    return (now == LevelUpData::CHEST || now == LevelUpData::CHEST_REACHED) &&
           level >= saved().levelStartNum && level <= chestLevel();
}

bool LevelUpManager::isKeyLevel(int level) const {
    const int now = state();
    return (now == LevelUpData::KEY || now == LevelUpData::KEY_REACHED) && level >= saved().keyLevel &&
           level <= keyLevel();
}

std::vector<GiftBoosterData> LevelUpManager::getGiftData() const {
    if (!_config) return {};
    std::vector<GiftBoosterData> gifts;
    for (const GiftData& gift :
         GiftBoosterData::convertToGiftData(parseGiftFromConfig(_config->gifts(saved().prizeSetId))))
        gifts.emplace_back(gift);
    return gifts;
}

// ---- its steps

void LevelUpManager::welcomeDialogShowed() {
    change([](LevelUpCycle& cycle) { cycle.startAt(appData()->maxDoneLevel()); });
}

void LevelUpManager::arrive() {
    if (IsEventReady()) change([](LevelUpCycle& cycle) { cycle.arrive(); });
}

void LevelUpManager::keyFindDialogShowed() {
    change([](LevelUpCycle& cycle) { cycle.startKey(deviceTime()); });
}

void LevelUpManager::keyLostInfoShowed() {
    change([](LevelUpCycle& cycle) { cycle.loseKey(deviceTime()); });
}

/// Gifts and state are one save: whoever ends the program now has them, and waits for the next chest.
Ref<BoostersModel> LevelUpManager::open() {
    if (saved().chestState != LevelUpData::TO_BE_OPENED) return nullptr;
    const auto gifts = getGiftData();
    const int set = _config->giftSets() == 1 ? 0 : saved().prizeSetId;
    GameEconomyUtil::log({.action = ActionGE::Got,
                          .itemType = ItemTypeGE::LevelUpPrefix + set + 1,
                          .itemAmount = 1,
                          .location = "levelMap"});
    change([](LevelUpCycle& cycle) { cycle.open(deviceTime()); });
    if (gifts.empty()) return nullptr;
    const auto reward = make<BoostersModel>(gifts, BoostersModel::LEVEL_UP_PRESENT, "levelUp_prize");
    constexpr bool COUNTERS_WAIT_FOR_THE_SHOW = false;
    reward->addReward(COUNTERS_WAIT_FOR_THE_SHOW);
    return reward;
}

Value LevelUpManager::noteWin(bool isNewLevel) const {
    if (!isNewLevel || !IsEventReady() || !GameMode::isNormal()) return {};
    return Value::record({{"level", appData()->levelNum}, {"time", deviceTime().milliseconds}});
}

void LevelUpManager::bookWin(const Value& note) {
    change([&](LevelUpCycle& cycle) { cycle.reach(note["level"].integer(), {note["time"].real()}); });
}

// ---- how much somebody plays

/// Who wins more levels a day has a longer way. It stays as it is while the key is out.
void LevelUpManager::applySegment() {
    if (!_config->segmentationEnabled || !_config->groupsConfig.isRecord()) return;
    LevelUpData player = saved();
    const bool isKeyOut =
        player.chestState == LevelUpData::KEY || player.chestState == LevelUpData::KEY_REACHED;
    if (!isKeyOut && !TimeUtils::isTheSameDays(player.userSegmentDate, deviceTime())) chooseSegment(player);
    if (player.userSegment < 0) return;
    const Value& group = _config->groupsConfig[join("wins", player.userSegment, "lvl")];
    const int goal = group["goal"].integer();
    const double minutes = group["timer"].real();
    if (goal <= 0 || !(minutes > 0)) return;
    _config->levelsFoundKey = goal;
    _config->keyFoundDuration = minutes / 60;
}

void LevelUpManager::chooseSegment(LevelUpData& player) {
    const StatisticManager* days = app()->statisticManager;
    if (!days || days->getSavedDaysCount() < LEAST_DAYS) return;
    player.userSegment = std::clamp(days->getAveragePassedLevelsCount(), 0, HIGHEST_SEGMENT);
    player.userSegmentDate = deviceTime();
    player.userSegmentRecordId.clear();
    slot().data = toValue(player);
    postSegment(false);
}

void LevelUpManager::postSegment(bool hasSeenKey) {
    const LevelUpData player = saved();
    if (!_config->segmentationEnabled || player.userSegment < 0) return;
    if (!player.userSegmentRecordId.empty())
        return app()->parseDB->updateLevelUpData(Value::record({{"activeLevelUp", hasSeenKey}}),
                                                 player.userSegmentRecordId);
    const auto keepId = [this](const Value& row) {
        change([&](LevelUpCycle& cycle) { cycle.player.userSegmentRecordId = row["objectId"].text(); });
    };
    app()->parseDB->saveLevelUpData(
        Value::record({{"segment", player.userSegment}, {"activeLevelUp", hasSeenKey}}), on(this, keepId));
}

}  // namespace game
