#include "game/events/expedition/ExpeditionManager.h"

#include "game/analytics/AppsFlyerAggregatedLevelsLogger.h"
#include "game/analytics/AppsFlyerLocation.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/app/saves/LocalDataService.h"
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"
#include "game/events/expedition/run/ExpeditionLog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/files/LevelsManager.h"
#include "game/rewards/BoosterUtil.h"
#include "game/rewards/BoostersModel.h"

namespace game {

namespace {

constexpr int A_LIFE = 13, A_LIFE_FOR_A_VIDEO = 10;  // in economy rows

constexpr LivesRules LIVES{.hours = [] { return theExpedition()->config().attemptsRestore; },
                           .save = [] { theExpedition()->save(); },
                           .source = AppsFlyerLocation::Expedition_Lives,
                           .location = [] { return std::string_view("lives-expedition"); },
                           .itemType = A_LIFE,
                           .videoItemType = A_LIFE_FOR_A_VIDEO};

/// Nobody gets the squirrel twice.
std::vector<GiftData> usable(std::vector<GiftData> gifts) {
    if (app()->avatarsManager->avatarOpened(AvatarType::EXPEDITION))
        std::erase_if(gifts, [](const GiftData& gift) { return gift.bonusName == GamePlayConfig::AVATAR; });
    return BoosterUtil::filterGiftBoostersByAvailableList(gifts);
}

const LocalDataService* stores() { return singleton<LocalDataService>(); }

void checkLevels(const ExpeditionExternalConfig& config) {
    const LevelsConfigVO& levels = app()->levelsManager->configGetter()->config();
    for (const ExpeditionDestinationConfig& house : config.houses())
        for (int block = 1; block <= ExpeditionGrid::BLOCKS; ++block)
            if (!levels.fileOf(house.levelPack, block))
                throw Error(join("The expedition's \"", house.levelPack, "\" has no level ", block));
}

}  // namespace

void ExpeditionManager::build() {
    _config = stores()->loadVOByClass<ExpeditionExternalConfig>();
    saved = stores()->loadVOByClass<ExpeditionSavableData>();
    _bundles = make<ExpeditionBundles>();
    _bundles->changed.addListener(on<&ExpeditionManager::onArtChanged>(this));
}

// ---- configuration

/// Who is there goes on as he has begun. A broken configuration is reported, and the last good one stays.
void ExpeditionManager::refreshEventData() {
    if (GameMode::isExpeditionEvent()) return;
    guarded([this] { takeConfig(); });
    if (!isEventAvailable()) return;
    ExpeditionRun now = run();
    now.follow();
    if (toValue(now.progress) != toValue(saved.progress)) change(&ExpeditionRun::follow);
    fetchArt();
}

void ExpeditionManager::fetchArt() {
    if (const std::string house = nextHouseName(); !house.empty()) _bundles->fetch(house);
}

/// The first one stays, unless a later one says that it takes its place. A run isn't left without its house:
/// another waits until it has ended, and one that switches the event off changes nothing else.
void ExpeditionManager::takeConfig() {
    const Value& delivered = RemoteConfigSlots::instance().expeditionConfig;
    const bool isWanted = _config.name.empty() || delivered["rewrite"].flag();
    const bool areLevelsThere =
        app()->levelsManager && app()->levelsManager->configGetter()->config().isConfigValid();
    if (delivered.isNone() || !isWanted || !areLevelsThere || delivered == _lastDelivered) return;
    _lastDelivered = delivered;
    auto config = ExpeditionExternalConfig::read(delivered);
    if (config.enabled) checkLevels(config);
    const bool isInHouse = run().isActive() || run().isOver();
    if (isInHouse && !config.enabled) {
        config = _config;
        config.enabled = false;
    } else if (isInHouse && !config.house(saved.progress.currentIterationId)) {
        _lastDelivered = {};
        return;
    }
    _config = std::move(config);
    stores()->saveVO(_config);
}

void ExpeditionManager::onArtChanged() {
    if (std::exchange(_wasArtThere, _bundles->areThere()) != _wasArtThere) artChanged.dispatch();
}

// ---- now

ExpeditionRun ExpeditionManager::run() const { return {_config, saved.progress, TimeUtils::now()}; }

void ExpeditionManager::change(const std::function<void(ExpeditionRun&)>& step) {
    ExpeditionRun now = run();
    step(now);
    saved.progress = std::move(now.progress);
    save();
}

void ExpeditionManager::save() const { stores()->saveVO(saved); }

void ExpeditionManager::forget() {
    saved = {};
    save();
}

EventLives* ExpeditionManager::lives() {
    if (!_lives) _lives = make<EventLives>([this]() -> LivesRecord& { return saved.life; }, LIVES);
    return _lives;
}

bool ExpeditionManager::isAvailableByLevel() const {
    return appData()->maxDoneLevel() >= _config.availableFromLevel;
}

bool ExpeditionManager::canShowWelcomeDialog() const {
    return IsEventReady() && isAvailableByLevel() && run().isWelcomeDue();
}

bool ExpeditionManager::canPlay() const {
    return IsEventReady() && (run().isActive() || (isAvailableByLevel() && run().canBeginNext()));
}

std::string ExpeditionManager::houseName() const {
    const ExpeditionDestinationConfig* house = run().house();
    return house ? house->name : "";
}

std::string ExpeditionManager::nextHouseName() const {
    const ExpeditionDestinationConfig* house = run().nextHouse();
    return house ? house->name : "";
}

bool ExpeditionManager::enter() {
    if (const Ref<BoostersModel> unseen = settle()) unseen->updateCounters();
    if (!canPlay()) return false;
    if (!run().isActive()) {
        change(&ExpeditionRun::begin);
        appData()->levelsLoseData->resetLevelsLoseData(GameMode::EXPEDITION_EVENT);
    }
    if (run().isWelcomeDue())
        change([](ExpeditionRun& run) { run.progress.welcomeLastDate = TimeUtils::now(); });
    return true;
}

// ---- levels

void ExpeditionManager::book(const Win& win) {
    lives()->onWon();
    change([&](ExpeditionRun& run) {
        if (win.run == run.progress.runsBegun) run.win(win.block);
    });
    ++appData()->expeditionCompletedLevelsCounter;
    AppsFlyerAggregatedLevelsLogger::logTenAggregatedLevelsCompleted();
}

BlockFace ExpeditionManager::faceOf(int block) const { return BlockFace::of(block, giftsBehind(block)); }

// ---- prizes

std::vector<GiftData> ExpeditionManager::giftsBehind(int block) const {
    const ExpeditionDestinationConfig* house = run().house();
    if (!house) return {};
    return usable(house->giftsBehind(block));
}

std::vector<GiftData> ExpeditionManager::giftsInAcorn() const {
    const ExpeditionDestinationConfig* house = run().house();
    if (!house) return {};
    return usable(house->locationRewardConfig.rewards);
}

std::vector<GiftData> ExpeditionManager::openBlock() {
    const int block = run().wonBlock();
    if (block == 0) return {};
    ExpeditionLog::logBlock(faceOf(block), giftsBehind(block));
    change(&ExpeditionRun::breakWonBlock);
    return giftsBehind(block);
}

std::vector<GiftData> ExpeditionManager::openAcorn() {
    if (!run().isAcornOwed()) return {};
    ExpeditionLog::logAcorn();
    change(&ExpeditionRun::takeAcorn);
    return giftsInAcorn();
}

Ref<BoostersModel> ExpeditionManager::payBlock() {
    const bool isChest = faceOf(run().wonBlock()).kind == BlockFace::CHEST;
    return give(openBlock(), isChest ? BoostersModel::EXPEDITION_PRESENT : BoostersModel::EXPEDITION_EMPTY);
}

Ref<BoostersModel> ExpeditionManager::payAcorn() {
    return give(openAcorn(), BoostersModel::EXPEDITION_FINAL_PRESENT);
}

Ref<BoostersModel> ExpeditionManager::settle() {
    if (!run().isLate()) return nullptr;
    std::vector<GiftData> gifts = openBlock();
    std::ranges::copy(openAcorn(), std::back_inserter(gifts));
    change(&ExpeditionRun::finish);
    if (isEventAvailable()) fetchArt();
    return give(gifts, BoostersModel::EXPEDITION_EMPTY);
}

Ref<BoostersModel> ExpeditionManager::give(const std::vector<GiftData>& gifts, int presentType) {
    if (gifts.empty()) return nullptr;
    const auto squirrel = make<ExpeditionAvatarDataProvider>();
    std::vector<GiftBoosterData> items;
    for (const GiftData& gift : gifts) items.push_back(convertToGiftBoosterData(gift, squirrel));
    const auto reward = make<BoostersModel>(items, static_cast<BoostersModel::PresentType>(presentType),
                                            AppsFlyerLocation::Expedition_Prize);
    lives()->beginAfter(reward);
    constexpr bool COUNTERS_WAIT_FOR_THE_SHOW = false;
    reward->addReward(COUNTERS_WAIT_FOR_THE_SHOW);
    return reward;
}

}  // namespace game
