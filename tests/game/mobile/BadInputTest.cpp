/*
 * Feeds the game remote settings and pushes of the wrong kind, and expects it to carry on without
 * opening a link or giving a reward. The settings are put to use by a check of the consent, an
 * absence and a new visit to the map; the pushes are judged by the diamonds the player has
 * afterwards.
 */
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"

// What comes from outside may be anything. An error that the game reports fails a test by itself.
namespace game {
namespace {

// All of these are valid JSON, as parseJson must yield a value for each; broken text is tried with
// the pushes. 1e308 still fits a double, but no integer type.
constexpr const char* NONSENSE[] = {"null",
                                    "true",
                                    "-1",
                                    "1e308",
                                    "-1e308",
                                    R"("")",
                                    R"("../\u0000%s")",
                                    "[]",
                                    "[[], 7]",
                                    R"(["a", null])",
                                    "{}",
                                    R"({"gameover": 7, "a": {"b": []}})"};

MAP_TEST(BadInputTest, AnyRemoteSettingMayBeOfAnyKind) {
    // Adverts need a key, and tests have none by themselves. With it, the settings for adverts
    // matter too.
    allowAdverts();
    Config::CONFIG().cachelevelsxml = true;
    for (const char* value : NONSENSE) {
        SCOPED_TRACE(value);
        // First the nonsense is the whole configuration; then it is the value of each key in a
        // proper record.
        configureMobile(value);
        Value settings = Value::record();
        for (const char* key : {"fullscreenAds",
                                "bannerAds",
                                "maxRewInts",
                                "noRewDays",
                                "noRewInterval",
                                "consentVersion",
                                "reviewVersion",
                                "promoGames",
                                "promoIDs",
                                "gamedata",
                                "fsAds",
                                "iapsale",
                                "iappush",
                                "ppDate",
                                "version",
                                "lastversion",
                                "forceupdate",
                                "levelsVersion",
                                "rvAttemptsLevelMap",
                                "rvAttemptsPreDefeat"})
            settings[key] = parseJson(value).value();
        configureMobile(toJson(settings));
        app()->privacyManager->checkGDPR();
        game.goAway(600);
        enter();
    }
    EXPECT_TRUE(game.device.links->opened.empty());
}

MAP_TEST(BadInputTest, OnlyAPushThatMakesSenseGivesSomething) {
    // Gives the total above the starting amount, not what this one push brought, so the results
    // below build on each other.
    const auto diamondsAfter = [&](const std::string& payload) {
        game.device.notifications->tapPush(payload);
        game.wait(0.5);
        return appData()->diamondCount - AppData::START_DIAMOND_COUNT;
    };
    // Broken text, wrong kinds, a negative amount, an unknown item and a word for a number. A loss
    // would show as well, since the total must stay at exactly 0.
    for (const char* payload :
         {"", "{", "[1]", "null", "7", R"({"rewardItem": [], "rewardAmount": {}})",
          R"({"rewardItem": "diamond", "rewardAmount": -5})", R"({"rewardItem": "../x", "rewardAmount": 5})",
          R"({"rewardItem": "diamond", "rewardAmount": "many"})"})
        EXPECT_EQ(diamondsAfter(payload), 0) << payload;
    // Nested this deeply, the text would exhaust the stack of a parser that calls itself for each
    // bracket without a limit.
    EXPECT_EQ(diamondsAfter(std::string(100'000, '[')), 0);
    // A number written as text is accepted, unlike "many" above.
    EXPECT_EQ(diamondsAfter(R"({"rewardItem": "diamond", "rewardAmount": "5"})"), 5);
    EXPECT_GT(diamondsAfter(R"({"rewardItem": "diamond", "rewardAmount": 1e30})"), 5);  // no overflow
    game.goAway(600);
    game.wait(3);
    // The empty push adds nothing, as shown above, so this asks whether the large amount has
    // outlasted the absence.
    EXPECT_GT(diamondsAfter(""), 5);
}

}  // namespace
}  // namespace game
