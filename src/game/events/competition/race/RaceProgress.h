#pragma once
#include <algorithm>
#include <tuple>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

/// How often in a row a level was lost in this race.
struct CompetitionPlayedLevelData {
    int levelNum = -1, gameMode = -1, looseCount = 0;

    static constexpr auto fields =
        record<&CompetitionPlayedLevelData::levelNum, &CompetitionPlayedLevelData::gameMode,
               &CompetitionPlayedLevelData::looseCount>();
};

/// How the player stands in the race.
struct CompetitionProgressData {
    // Of the race that was joined, if any.
    int currentIterationId = -1;
    bool iterationActivated = false;
    bool iterationInFinalizationProcess = false;            // it is over, and waits to be settled
    int grabbedCount = 0, elementId = -1;                   // points; the kind of pieces
    int group = -1, currentPlace = -1, previousPlace = -1;  // places count from 0
    bool howToPlayDialogShown = false, leaguesDialogShown = false, wasWelcomeDialogShown = false;
    std::vector<CompetitionPlayedLevelData> playedLevelData;

    // For good.
    int currentLeague = 1;
    int currentPlaceShown = 0;  // from 1, as the player has last seen it
    int levelEventStarted = 0, iterationsCounter = 0;
    bool wasWelcomeDialogLogged = false;
    std::string eventType;  // of the last race that was joined
    std::optional<AvatarRewardData> avatarData;
    /// The last ones, oldest first. The player's record notes them: of two devices one settles a race.
    std::vector<int> settledRaces;
    bool isResultUnsent = false;  // that record hasn't heard of it, nor of the league

    int settledRace() const { return settledRaces.empty() ? -1 : settledRaces.back(); }
    bool hasSettled(int race) const { return std::ranges::count(settledRaces, race) > 0; }
    void noteSettled(int race) {
        constexpr size_t MOST = 12;  // races of one season's absence
        if (hasSettled(race)) return;
        settledRaces.insert(std::ranges::upper_bound(settledRaces, race), race);
        if (settledRaces.size() > MOST) settledRaces.erase(settledRaces.begin());
    }

    auto kept() {
        return std::tie(currentLeague, currentPlaceShown, levelEventStarted, iterationsCounter,
                        wasWelcomeDialogLogged, eventType, avatarData, settledRaces, isResultUnsent);
    }
    void resetCurrentEventIteration() {
        CompetitionProgressData fresh;
        fresh.kept() = kept();
        *this = std::move(fresh);
    }

    static constexpr auto fields =
        record<&CompetitionProgressData::currentIterationId, &CompetitionProgressData::iterationActivated,
               &CompetitionProgressData::iterationInFinalizationProcess,
               &CompetitionProgressData::grabbedCount, &CompetitionProgressData::elementId,
               &CompetitionProgressData::group, &CompetitionProgressData::currentPlace,
               &CompetitionProgressData::previousPlace, &CompetitionProgressData::howToPlayDialogShown,
               &CompetitionProgressData::leaguesDialogShown, &CompetitionProgressData::wasWelcomeDialogShown,
               &CompetitionProgressData::playedLevelData, &CompetitionProgressData::currentLeague,
               &CompetitionProgressData::currentPlaceShown, &CompetitionProgressData::levelEventStarted,
               &CompetitionProgressData::iterationsCounter, &CompetitionProgressData::wasWelcomeDialogLogged,
               &CompetitionProgressData::eventType, &CompetitionProgressData::avatarData,
               &CompetitionProgressData::settledRaces, &CompetitionProgressData::isResultUnsent>();
};

}  // namespace game
