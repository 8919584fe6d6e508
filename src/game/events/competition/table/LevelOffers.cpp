/*
 * Searches for levels worth points in steps, since each level has to be read before it can be
 * judged. find reads the next level, and onNextLevel joins it with an event's level. If neither is
 * on offer, listOldLevels fills _candidates, and tryNext and onOldLevel go through them one by one
 * until one fits. Each path ends in _done, with an empty list when nothing was found.
 */
#include "game/events/competition/table/LevelOffers.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/events/common/EventLevelsActions.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/level/CompetitionLevelManager.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "game/levels/files/LevelsManager.h"

namespace game {

namespace {

constexpr size_t TRIES = 6;  // in each list
constexpr int MOST_LOSSES = 5;

// Held at the last level there is. When all are done it equals maxDoneLevel, and onNextLevel then
// doesn't offer it as new.
int nextLevel() { return std::min(appData()->maxDoneLevel() + 1, Config::LEVEL_COUNT); }

}  // namespace

void CompetitionLevelActionData::play() const {
    event ? event->open(OwnLevels::ARRIVING) : EventLevelsActions::showPreLevelDialog(levelNum);
}

void LevelOffers::find(Callback<Offers> done) {
    _done = std::move(done);
    load(nextLevel(), on<&LevelOffers::onNextLevel>(this));
}

/// Beside the level that the rest of the game has chosen.
void LevelOffers::load(int level, Callback<LevelAnswer> answer) {
    app()->levelsManager->getLevelDataByNumAndPack({std::string(LevelsConfigVO::MAIN_PACK), level},
                                                   tied<LevelAnswer>(std::move(answer)));
}

void LevelOffers::onNextLevel(const LevelAnswer& answer) {
    const int level = nextLevel();
    // Ends the whole search, events included; an old level that can't be read is only skipped.
    if (!answer.level) return _done({});
    Offers offers;
    if (level > appData()->maxDoneLevel() &&
        CompetitionLevelManager::isAvailableForCompetition(level, *answer.level))
        offers.push_back({level, CompetitionLevelManager::getMultiplier(level, *answer.level)});
    if (const auto event = offerOfEvents()) offers.push_back(*event);
    // At most two are here, the next level and one event's; the greater multiplier goes last.
    std::ranges::sort(offers, {}, &CompetitionLevelActionData::multiplier);
    if (!offers.empty()) return _done(offers);
    listOldLevels();
    tryNext();
}

/// Of the build event, the journey, or the expedition.
std::optional<CompetitionLevelActionData> LevelOffers::offerOfEvents() {
    for (const auto mode :
         {GameMode::BUILD_EVENT, GameMode::CARD_EVENT, GameMode::TRAVEL_EVENT, GameMode::EXPEDITION_EVENT}) {
        const OwnLevels* event = OwnLevels::of(mode);
        // The order of the modes decides: the first event that has a level is taken, whatever the
        // others are worth.
        if (const int level = event ? event->next() : 0; level > 0)
            return CompetitionLevelActionData{level, getMultiplierForEvent(mode), event};
    }
    return {};
}

/// Of equals the newest come first. The last list begins with the oldest: these are others.
void LevelOffers::listOldLevels() {
    constexpr int ALL_STARS = 3;
    using Level = AppData::LevelStars;
    std::vector<Level> all = appData()->getLevelsStars(), open, perfect;
    std::erase_if(all, [](const Level& level) { return level.level > appData()->maxDoneLevel(); });
    for (const Level& level : all) (level.stars < ALL_STARS ? open : perfect).push_back(level);
    // More stars first, then the higher number: level 12 with two stars, 30 with one and 40 with
    // two come as 40, 12, 30.
    std::ranges::sort(open, {}, [](const Level& level) { return std::pair(-level.stars, -level.level); });
    std::ranges::sort(all, {}, [](const Level& level) { return std::pair(-level.stars, level.level); });
    for (size_t left = perfect.size(); left > 1; --left)
        std::swap(perfect[left - 1], perfect[MathUtils::getRandomInt(0, static_cast<int>(left) - 1)]);
    // Up to 18 candidates. A level can be in two of the lists, which costs no more than a second
    // look at it.
    for (const auto& levels : {open, perfect, all})
        for (size_t index = 0; index < std::min(TRIES, levels.size()); ++index)
            _candidates.push_back(levels[index].level);
}

void LevelOffers::tryNext() {
    if (_tried == _candidates.size()) return _done({});
    load(_candidates[_tried], on<&LevelOffers::onOldLevel>(this));
}

void LevelOffers::onOldLevel(const LevelAnswer& answer) {
    // Counted on before the verdict, so that tryNext goes to the following candidate. A level lost
    // five times is passed over; one that fits is offered alone, with multiplier 1.
    const int level = _candidates[_tried++];
    const bool isOffered = answer.level &&
                           CompetitionLevelManager::isAvailableForCompetition(level, *answer.level) &&
                           theRace()->run().getLoseCount(level) < MOST_LOSSES;
    isOffered ? _done(Offers{CompetitionLevelActionData{level, 1}}) : tryNext();
}

}  // namespace game
