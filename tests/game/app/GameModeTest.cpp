#include "game/app/AppData.h"
#include "game/app/GameMode.h"
#include "game/events/build/BuildEventBaseScreen.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/expedition/ExpeditionLocationScreen.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

class BuildScreen : public BuildEventBaseScreen {};

using GameModeTest = GameWithScreens;

TEST_F(GameModeTest, FollowsThePlayer) {
    game.play([] {
        EXPECT_TRUE(GameMode::isNormal());
        SpecialEventsManager* events = app()->eventsManager;
        events->expedition = make<ExpeditionManager>();
        events->buildEvent = make<BuildEventManager>();
        EXPECT_TRUE(GameMode::isNormal());

        events->expedition->progressManager->isEventLevelLaunched = true;
        EXPECT_TRUE(GameMode::isExpeditionEvent());
        events->buildEvent->isEventLevelLaunched = true;
        EXPECT_EQ(GameMode::GetMode(), GameMode::BUILD_EVENT);
        events->buildEvent->config.eventClass = "card";
        EXPECT_EQ(GameMode::GetMode(), GameMode::CARD_EVENT);
        EXPECT_TRUE(GameMode::isUpgradeEvent());
        appData()->continentName = "GRH";
        EXPECT_EQ(GameMode::GetMode(), GameMode::TRAVEL_EVENT);

        appData()->continentName = "Empty";
        events->expedition->progressManager->isEventLevelLaunched = events->buildEvent->isEventLevelLaunched =
            false;
        app()->changeScreen(make<ExpeditionLocationScreen>(), false);
        EXPECT_TRUE(GameMode::isExpeditionEvent());
    });
    show(make<BuildScreen>(), false);
    game.wait(0.1);
    game.play([] { EXPECT_TRUE(GameMode::isCardEvent()); });
}

}  // namespace
}  // namespace game
