#include "core/Json.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/race/RaceRun.h"
#include "game/events/competition/race/Standings.h"
#include "tests/support/EventTest.h"

namespace game {
namespace {

using testing::ElementsAre;

constexpr std::string_view ROW =
    R"({"iosMinVersion": 1, "androidMinVersion": 1, "elementType": 3, "eventId": 7,
    "eventType": "Slime", "startAt": {"__type": "Date", "iso": "2024-01-04T18:00:00.000Z"},
    "endAt": {"__type": "Date", "iso": "2024-01-08T18:00:00.000Z"},
    "reward": [{"leagueId": 1, "giftData": [{"diamond": 9}, {"diamond": 5}, {"diamond": 2}, {"mitten": 1}]}]})";

std::vector<int> usable(std::initializer_list<std::string_view> changes) {
    Value::List rows;
    for (const std::string_view change : changes) rows.push_back(changed(ROW, change));
    std::vector<int> ids;
    for (const auto& config : getValidConfigList(rows)) ids.push_back(config.eventId);
    return ids;
}

TEST(RaceRulesTest, ALevelCountsByHowItIsPlayed) {
    using Level = LevelForRace;
    const struct {
        Level level;
        int pieces, coins;
    } cases[] = {
        {{.isNext = true}, 50, 3},
        {{.isNext = true, .wasStarted = true, .wasLost = true}, 14, 1},
        {{.isNext = true, .isHard = true}, 50, 5},
        {{.isNext = true, .hasTarget = false}, 1, 3},
        {{}, 1, 0},
        {{.mode = GameMode::BUILD_EVENT}, 75, 3},
        {{.mode = GameMode::CARD_EVENT, .wasLost = true}, 75, 1},
        {{.mode = GameMode::TRAVEL_EVENT}, 50, 3},
        {{.mode = GameMode::EXPEDITION_EVENT}, 30, 3},
    };
    for (const auto& [level, pieces, coins] : cases) {
        SCOPED_TRACE(&level - &cases[0].level);
        EXPECT_EQ(getMultiplierOfPieces(level), pieces);
        EXPECT_EQ(getMultiplierOfCoins(level), coins);
    }
}

TEST(RaceRulesTest, PlacesMoveLeagues) {
    const CompetitionEventConfig settings{
        true, 30, {{1, 30, 30, 9}, {2, 30, 24, 6}, {3, 30, 8, 8}, {6, 30, 18, -1}}};
    const struct {
        int league, place, next;
    } cases[] = {{1, 9, 2}, {1, 10, 1}, {1, 30, 1}, {2, 6, 3},  {2, 7, 2}, {2, 24, 1},
                 {3, 8, 4}, {6, 0, 6},  {6, 18, 5}, {2, -1, 2}, {4, 0, 4}};
    for (const auto& [league, place, next] : cases)
        EXPECT_EQ(leagueAfter(league, place, settings), next) << league << " at place " << place;
}

MAP_TEST(RaceRulesTest, OnlySoundRowsAreRaces) {
    const std::string_view LATER =
        R"({"eventId": 8, "startAt": "2024-01-11T18:00:00Z", "endAt": "2024-01-15T18:00:00Z"})";
    EXPECT_THAT(usable({LATER, "{}"}), ElementsAre(7, 8));
    for (const std::string_view fault :
         {R"({"eventId": "3"})", R"({"eventId": 3.5})", R"({"eventId": -1})", R"({"elementType": null})",
          R"({"reward": []})", R"({"reward": [{"leagueId": 1, "giftData": []}]})", R"({"eventType": null})",
          R"({"endAt": null})", R"({"startAt": "soon"})", R"({"androidMinVersion": 999999})"})
        EXPECT_THAT(usable({fault, LATER}), ElementsAre(8)) << fault;
    EXPECT_THAT(usable({"{}", R"({"startAt": "2024-02-04T18:00:00Z", "endAt": "2024-02-05T18:00:00Z"})"}),
                testing::IsEmpty())
        << "the same race twice";
    EXPECT_THAT(
        usable(
            {"{}", R"({"eventId": 8, "startAt": "2024-01-08T18:00:00Z", "endAt": "2024-01-15T18:00:00Z"})"}),
        testing::IsEmpty())
        << "they touch";
    EXPECT_FALSE(
        CompetitionEventConfig::fromObject(parseJson(R"({"enabled": true, "leagues": [{}]})").value())
            .enabled);
    EXPECT_FALSE(
        CompetitionEventConfig::fromObject(parseJson(R"({"enabled": true, "maxDoneLevel": 9})").value())
            .enabled);
}

MAP_TEST(RaceRulesTest, TenPlacesHavePrizesAndOldSavesKnowThem) {
    const auto config = getValidConfigList(Value::List{parseJson(ROW).value()})[0];
    const auto stored = fromValue<CompetitionIterationConfig>(toValue(config));
    const auto diamonds = [&](int league, int place) {
        return stored.prizeOf(league, place)["diamond"].integer();
    };
    EXPECT_THAT((std::vector{diamonds(1, 0), diamonds(1, 1), diamonds(1, 2), diamonds(2, 0)}),
                ElementsAre(9, 5, 2, 0));
    for (const int place : {3, 9}) EXPECT_EQ(stored.prizeOf(1, place)["mitten"], 1);
    for (const int place : {-1, 10}) EXPECT_TRUE(stored.prizeOf(1, place).isNone());
    EXPECT_TRUE(stored.isOn(stored.startAt) && stored.isOver(stored.endAt));
}

TEST(RaceRulesTest, EqualsRankByWhoLooksAndWhoCameLater) {
    const auto player = [](const char* name, int score, std::optional<double> date, bool isYou = false) {
        CompetitionPlayerData data;
        data.name = name;
        data.score = score;
        data.isYou = isYou;
        if (date) data.dateOfScore = Date{*date};
        return data;
    };
    const auto names = [](const CompetitionPlayers& players) {
        std::string all;
        for (const auto& one : players) all += one.name;
        return all;
    };
    CompetitionPlayers players = sortedByPlace({player("a", 5, 1), player("b", 5, {}), player("c", 5, 2),
                                                player("d", 9, 1), player("e", 5, 0, true)});
    EXPECT_EQ(names(players), "decab");
    changeYouRowToPrevious(players, 3);
    EXPECT_EQ(names(players), "dceab") << "One place is a climb, too";
    changeYouRowToPrevious(players, 4);
    EXPECT_EQ(names(players), "dcaeb");
    changeYouRowToPrevious(players, 1);
    EXPECT_EQ(names(players), "dcaeb") << "Nobody is shown falling";
    changeYouRowToPrevious(players, 99);
    EXPECT_EQ(names(players), "dcabe");
}

}  // namespace
}  // namespace game
