/*
 * Walks one player through the states that GameMode looks at and checks which of them wins. Each
 * step adds a stronger sign on top of the earlier ones, so the order of the steps is itself the
 * order of precedence: expedition level, build event level, travel continent. With all of these
 * taken back, the screen shown decides.
 */
#include "project/app/AppData.h"
#include "project/config/GameMode.h"
#include "project/specialEvents/expedition/screen/ExpeditionLocationScreen.h"
#include "project/specialEvents/general/SpecialEventsManager.h"
#include "project/specialEvents/halloween/screen/BuildEventBaseScreen.h"
#include "tests/project/screen/GameWithScreens.h"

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
        // Managers that merely exist change nothing; a level of theirs has to be launched.
        EXPECT_TRUE(GameMode::isNormal());

        events->expedition->progressManager->isEventLevelLaunched = true;
        EXPECT_TRUE(GameMode::isExpeditionEvent());
        events->buildEvent->isEventLevelLaunched = true;
        EXPECT_EQ(GameMode::GetMode(), GameMode::BUILD_EVENT);
        events->buildEvent->config.eventClass = "card";
        EXPECT_EQ(GameMode::GetMode(), GameMode::CARD_EVENT);
        EXPECT_TRUE(GameMode::isUpgradeEvent());
        app()->data->continentName = "GRH";
        EXPECT_EQ(GameMode::GetMode(), GameMode::TRAVEL_EVENT);

        app()->data->continentName = "Empty";
        events->expedition->progressManager->isEventLevelLaunched = events->buildEvent->isEventLevelLaunched =
            false;
        app()->changeScreen(make<ExpeditionLocationScreen>(), false);
        EXPECT_TRUE(GameMode::isExpeditionEvent());
    });
    // No level is launched now, so the mode comes from the screen's base class, and the event
    // class is still "card" from above.
    show(make<BuildScreen>(), false);
    game.wait(0.1);
    game.play([] { EXPECT_TRUE(GameMode::isCardEvent()); });
}

}  // namespace
}  // namespace game
