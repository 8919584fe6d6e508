#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/hud/GameMenu.h"
#include "game/play/hud/StarProgress.h"
#include "game/play/hud/Stars.h"
#include "game/play/hud/TaskPanel.h"
#include "tests/game/play/LevelPlayer.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(StarsTest, AreEarnedByScoreOrByGoals) {
    LevelData level;
    EXPECT_THAT(Stars(level, 30).thresholds, ElementsAre(30, 37, 45));
    EXPECT_EQ(Stars(level, 0).partOf(0), 0) << "A level without goals divides by nothing";

    level.starsScoreLevel = true;
    level.percents = {1000, 2000, 3000};
    Stars stars{level, 30};
    for (const auto& [score, count, part] :
         {std::tuple{999, 0, 0.333}, {1500, 1, 0.5}, {3000, 3, 1}, {9000, 3, 1}}) {
        stars.progress = score;
        EXPECT_EQ(stars.count(), count);
        EXPECT_DOUBLE_EQ(stars.partOf(score), part);
    }
}

using HudTest = PlayTest;

PLAY_TEST(HudTest, AGoalShowsWhatHasLanded) {
    start("level 20 goals 1:11 2:99 percents 1 10 100");
    const GameMenu* menu = screen()->gameMenu();
    for (int i = 0; i < 11; ++i) loc()->goals->addCountToElementTask(1, Goals::DATA);
    EXPECT_TRUE(game->sees("11"));
    EXPECT_EQ(menu->starProgress->starCount(), 2);
    for (int i = 0; i < 13; ++i) loc()->goals->addCountToElementTask(1, Goals::VIEW);
    EXPECT_FALSE(game->sees("11"));
    EXPECT_TRUE(menu->taskPanel->taskCells()[0]->isCompleted());
    EXPECT_EQ(game.device.audio->started["TaskS"], 1);
}

PLAY_TEST(HudTest, ACascadeBehindTheDialogOfAWinShowsNothingThatIsNotGiven) {
    start("level 20 goals 1:11 percents 1 10 100");
    loc()->complete();
    loc()->addScore({.coordinates = {{0, 0}, {0, 1}, {0, 2}}});
    for (int i = 0; i < 5; ++i) loc()->goals->addCountToElementTask(1, Goals::DATA);
    game.wait(3);
    ASSERT_GT(loc()->levelScore(), 0);
    EXPECT_THAT(game->texts(), testing::Not(testing::Contains(std::to_string(loc()->levelScore()))));
    EXPECT_EQ(screen()->gameMenu()->starProgress->starCount(), 0);
}

PLAY_TEST(HudTest, TheLastMovesAreAnnouncedOnce) {
    const auto isBoosterHopping = [&] { return game->tree().find("_5moves") != std::string::npos; };
    start("level 20 moves 6 goals 1:999");
    move();
    EXPECT_TRUE(game->sees(getText("moves_left")));
    game.wait(3.1);
    EXPECT_FALSE(game->sees(getText("moves_left")));
    EXPECT_FALSE(isBoosterHopping());
    loc()->moves->add(1);
    move();
    EXPECT_FALSE(game->sees(getText("moves_left")));
    move();
    EXPECT_TRUE(isBoosterHopping());

    while (!loc()->outcome.isDecided()) move();
    game.wait(1);
    EXPECT_FALSE(isBoosterHopping());
    const Node* goals = screen()->gameMenu()->taskPanel->content();
    ASSERT_TRUE(isOpen<PreDefeatDialog>());
    EXPECT_TRUE(app()->layers->dialog->contains(goals));
    screen()->dialogs()[0]->forceClose();
    game.wait(1);
    EXPECT_EQ(goals->parent(), screen()->gameMenu()->content());
}

using PauseTest = PlayTest;

PLAY_TEST(PauseTest, HoldsTheBoardAndSavesItsSettings) {
    start("level 20 goals 1:99");
    game->tap("pause");
    game->pressBack();
    game.wait(2);
    EXPECT_TRUE(loc()->pause.isHeld()) << "The key does nothing while the menu opens";
    tapAndWait("music");
    tapAndWait("sound");
    EXPECT_TRUE(app()->mus->muted() && appData()->musMuted() && appData()->sndMuted());
    std::vector<int> times;
    for (int taps = 0; taps < 4; ++taps) tapAndWait("hints"), times.push_back(appData()->hintTime);
    EXPECT_THAT(times, ElementsAre(-1, 2, 5, 8));
    game->pressBack();
    game.wait(1);
    EXPECT_FALSE(loc()->pause.isHeld());
    game->pressBack();
    EXPECT_TRUE(loc()->pause.isHeld());
}

PLAY_TEST(PauseTest, LeavingAsksOnlyWhoHasSomethingToLose) {
    start("level 20 goals 1:99");
    game->tap("pause");
    game.wait(0.4);
    tapAndWait("leave");
    EXPECT_TRUE(isOpen<DefeatDialog>());
    EXPECT_TRUE(loc()->outcome.isDefeatedByExit);
    EXPECT_FALSE(game->sees("8 sec")) << "The menu goes, though it was still opening";

    start("level 20 goals 1:99");
    move();
    for (const char* answer : {"No", "Yes"}) {
        tapAndWait("pause");
        tapAndWait("leave");
        EXPECT_TRUE(isOpen<PauseExitDialog>() && loc()->pause.isHeld());
        tapAndWait(answer);
        EXPECT_FALSE(loc()->pause.isHeld());
        EXPECT_EQ(isOpen<DefeatDialog>(), answer[0] == 'Y');
    }
}

using LevelOpeningTest = PlayTest;

PLAY_TEST(LevelOpeningTest, EventsWaitForTheLesson) {
    struct Event : LevelEvent {
        Node* createHintBadge() override { return ImageUtil::createNewImage(uiAtlas(), ui::candyIcon); }
        void placeStartBoosters(Callback<> done) override { placed = done; }
        Callback<> placed;
    };
    struct EventScreen : LevelScreen {
        LevelEvents createEvents() override { return {event}; }
        Ref<Event> event = make<Event>();
    };
    game.startLevel(9);
    const Ref<Event> event = game.show<EventScreen>()->event;
    waitForTip();
    const std::string message = getText("season_second_try");
    EXPECT_FALSE(event->placed || game->sees(message));

    tapAndWait("Skip");
    ASSERT_TRUE(event->placed && game->sees(message));
    tapAndWait("pause");
    EXPECT_FALSE(loc()->pause.isHeld() || boosters()->canTake());
    event->placed();
    game.wait(4.1);
    EXPECT_TRUE(boosters()->canTake());
    game->pressBack();
    EXPECT_TRUE(loc()->pause.isHeld());
}

}  // namespace
}  // namespace game
