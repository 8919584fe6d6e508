#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/mobile/consent/ConsentManager.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

using ConsentStepLoggerTest = PlayTest;

PLAY_TEST(ConsentStepLoggerTest, OneRowFollowsTheNewestStepAlsoAfterAFailure) {
    const auto& backend = game.device.backend;
    game.wait(2);
    appData()->consentObjectID.clear();
    const size_t before = backend->rows("Consent").size();
    backend->isUnreachable = true;
    ConsentManager::getInstance()->log.dispatch("need_to_show");
    game.wait(1);
    backend->isUnreachable = false;
    backend->requests.clear();

    for (const char* step : {"start_opening", "opened", "SAVE"})
        ConsentManager::getInstance()->log.dispatch(step);
    app()->privacyManager->consentResponseLogEvent.dispatch(true);
    game.wait(1);
    ASSERT_EQ(backend->rows("Consent").size(), before + 1);
    EXPECT_EQ(excerpt(backend->rows("Consent").back(), {"initStep", "accepted", "type"}),
              R"({"initStep":5,"accepted":true,"type":"personalisedAds"})");
    EXPECT_EQ(backend->requestsLike("PUT classes/Consent").size(), 1u);
}

TEST(ConsentRowTest, ANewPlayersAnswerArrivesOnce) {
    TestGame game;
    game.device.backend->isGDPR = true;
    game.start();
    game.wait(3);
    game.killAndLaunch();
    game.waitForFirstScreen();
    game.wait(3);
    const Value::List rows = game.device.backend->rows("Consent");
    ASSERT_EQ(rows.size(), 1u);
    EXPECT_EQ(excerpt(rows[0], {"initStep", "accepted"}), R"({"initStep":0,"accepted":false})");
    EXPECT_EQ(rows[0]["playerId"]["objectId"].text(), game.play([] { return appData()->playerId(); }));
}

}  // namespace
}  // namespace game
