#pragma once
#include <optional>
#include <vector>

#include "core/Record.h"
#include "core/Time.h"
#include "game/board/RaceItems.h"

/// What the studio says of races and leagues.
namespace game {

/// The two kinds of races.
struct CompetitionEventType {
    static constexpr std::string_view HUSKY = "Husky",
                                      SLIME = "Slime";  // for coins, and for pieces of a kind
};

/// The four chests of a league. Places count from 0.
struct CompetitionLeagueRewardConfig {
    int leagueId = -1;
    std::vector<Value> giftData;  // for the first three places, and for all others up to the tenth

    /// Of its chest, from 0 for the golden one; -1 without a prize.
    static int getIndexByPlace(int place);

    static constexpr auto fields =
        record<&CompetitionLeagueRewardConfig::leagueId, &CompetitionLeagueRewardConfig::giftData>();
};

/// One race.
struct CompetitionIterationConfig {
    int eventId = -1;
    std::string eventType;
    Date startAt{0}, endAt{0};
    int elementType = 0;  // the kind of pieces
    std::vector<CompetitionLeagueRewardConfig> rewardConfig;
    std::optional<RaceCoins> specialTileConfig;

    bool isOver(Date now) const { return now >= endAt; }
    bool isOn(Date now) const { return now >= startAt && !isOver(now); }
    /// None for a place without a prize.
    const Value& prizeOf(int league, int place) const;

    static constexpr auto fields =
        record<&CompetitionIterationConfig::eventId, &CompetitionIterationConfig::eventType,
               &CompetitionIterationConfig::startAt, &CompetitionIterationConfig::endAt,
               &CompetitionIterationConfig::elementType, &CompetitionIterationConfig::rewardConfig,
               &CompetitionIterationConfig::specialTileConfig>();
};

/// Places count from 0: up to the first limit one goes up, from the second one on down.
struct CompetitionLeagueConfig {
    int league = 0, groupMaxCount = 0, downgradePlace = 0, upgradePlace = 0;

    static constexpr auto fields =
        record<&CompetitionLeagueConfig::league, &CompetitionLeagueConfig::groupMaxCount,
               &CompetitionLeagueConfig::downgradePlace, &CompetitionLeagueConfig::upgradePlace>();
};

struct CompetitionEventConfig {
    bool enabled = false;
    int maxDoneLevel = 0;  // from which on one may take part
    std::vector<CompetitionLeagueConfig> leagues;

    /// Switched off when it lacks a part.
    static CompetitionEventConfig fromObject(const Value& config);
    const CompetitionLeagueConfig* league(int number) const;

    static constexpr auto fields =
        record<&CompetitionEventConfig::enabled, &CompetitionEventConfig::maxDoneLevel,
               &CompetitionEventConfig::leagues>();
};

/// The server's rows that are meant for this game, by their start. None when two are the same race, or touch.
std::vector<CompetitionIterationConfig> getValidConfigList(const Value& rows);

}  // namespace game
