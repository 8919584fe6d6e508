/*
 * The event of ten levels is played through the whole game: with wins, losses, retries, sounds and
 * sudden ends. The fixture adds the event before launch, visitLamps and its companions lead into a
 * level, and owned() reads what the player has then. Most checks compare that as one triple of
 * levels done, lamps and lives, so a change that is booked only in part shows up.
 */
#include "game/app/saves/LevelsLoseData.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/map/LevelPack.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "tests/game/analytics/Told.h"
#include "tests/game/events/common/TenLevelsPlayer.h"

namespace game {
namespace {

/// What the player owns of it.
struct Lamps {
    int done, lamps, lives;
    auto operator<=>(const Lamps&) const = default;
};
Lamps lamps() { return {tenLevels().done, tenLevels().lamps, tenLevels().lives}; }
void PrintTo(const Lamps& lamps, std::ostream* out) {
    *out << lamps.done << " done, " << lamps.lamps << " lamps, " << lamps.lives << " lives";
}

void addTenLevels() { addEvent(tenLevelsEvent()); }

class TenLevelsTest : public testing::Test {
protected:
    // The tests call game.start() themselves, so the event has to be arranged for here, ahead of
    // the launch.
    TenLevelsTest() { game.beforeLaunch = addTenLevels; }

    void tap(TextKey text) {
        game->tap(game.play([&] { return getText(text); }));
    }
    Lamps owned() { return game.play(lamps); }

    TestGame game;
};

// The lives go 2, 1 on starting, 2 on winning, 1 on the next start, 0 on the retry. The loss
// itself takes nothing more, as the start has paid.
TEST_F(TenLevelsTest, ArePlayedWonLostAndPlayedAgainWithoutANetwork) {
    game.device.device->setReachable(false);
    game.start();
    visitLamps(game);
    playNextLamp(game);
    EXPECT_EQ(owned(), (Lamps{0, 0, 1}));
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    EXPECT_EQ(owned(), (Lamps{1, 5, 2}));
    tap("next_story"_text);
    ASSERT_TRUE(comesTo<LampPlace>(game));

    // 99 hats can't be had in one move, so this level is sure to be lost.
    visitLamps(game, 42, "1:99", 1);
    playNextLamp(game);
    loseByGivingUp(game);
    EXPECT_EQ(owned(), (Lamps{1, 5, 1}));
    tap("retry_complete_dialog"_text);
    ASSERT_TRUE(comesTo<LevelScreen>(game));
    loseByGivingUp(game);
    tap("retry_complete_dialog"_text);
    // The last life is spent, so start gives no screen. The dialog of the defeat must stay and be
    // usable again, not locked by the vain tap; after the refill the same button works.
    game.wait(2);
    EXPECT_TRUE(game.play([] {
        return openDialog<DefeatDialog>() && !openDialog<DefeatDialog>()->isLocked();
    })) << "without a life";
    game.play([] { TenLevels::getInstance()->refill(); });
    tap("retry_complete_dialog"_text);
    ASSERT_TRUE(comesTo<LevelScreen>(game));
    EXPECT_EQ(owned(), (Lamps{1, 5, 1}));

    waitUntil(game, [] { return loc()->isWaitingForPlayer(); });
    game->pressBack();
    game.wait(1);
    game->tap("leave");
    waitForDialog<PauseExitDialog>(game);
    tap("yes"_text);
    waitForDialog<DefeatDialog>(game);
    game->pressBack();
    EXPECT_TRUE(comesTo<LampPlace>(game));
    EXPECT_EQ(owned(), (Lamps{1, 5, 1}));
}

TEST_F(TenLevelsTest, KnowNothingOfTheCampaignsLevelOfTheSameNumber) {
    game.start();
    // The first hard level from 41 on. It has to be one of the event's ten, up to 50, since next()
    // gives 0 beyond them. In the campaign it is marked as hard and holds a candy, and neither may
    // show here.
    const int level = game.play([] {
        int hard = TenLevels::FIRST;
        while (!isLevelHard(hard)) ++hard;
        appData()->setMaxDoneLevel(60);
        appData()->collectiblesLevels = {hard};
        return hard;
    });
    // The tuple holds copies, so the one taken before the win doesn't change along with the game.
    const auto campaign = [&] {
        return game.play([&] {
            const AppData& data = *appData();
            return std::tuple(data.maxDoneLevel(), data.stars, data.scores, data.collectibleCount(),
                              data.collectiblesLevels, data.diamondsInPot,
                              data.levelsLoseData->getLoseCountForLevel(level, GameMode::NORMAL));
        });
    };
    const auto before = campaign();
    const auto isSeen = [&](TextKey text) { return game->sees(game.play([&] { return getText(text); })); };
    visitLamps(game, level);
    openNextLamp(game);
    EXPECT_FALSE(isSeen("hard_level"_text) || game->sees("candyMark"));
    game->pressBack();
    game.wait(1);
    playNextLamp(game);
    EXPECT_EQ(game->tree().find("level_counter_candy"), std::string::npos);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    EXPECT_FALSE(isSeen("hard_level"_text));
    EXPECT_EQ(campaign(), before);
}

TEST_F(TenLevelsTest, ALossHasNoStarsWhereNoneAreShown) {
    game.start();
    visitLamps(game, 41, "1:99 percents 1 1 1");
    playNextLamp(game);
    // Three of the 99 are taken first, so the loss has some progress behind it and must still
    // report 0 stars.
    takeThreeHats(game);
    loseByGivingUp(game);
    const Value::List losses = game.device.backend->rows("Failures");
    ASSERT_EQ(losses.size(), 1u);
    EXPECT_EQ(excerpt(losses[0], {"levelNum", "stars"}), R"({"levelNum":41,"stars":0})");
}

TEST_F(TenLevelsTest, ASongLastsUntilItsDialogIsAnswered) {
    // Exactly one: the song playing twice at once would fail as well.
    const auto isHeard = [&] {
        game.wait(0.3);
        const auto playing = game.device.audio->playing();
        return std::ranges::count(playing, "defeat_sound_decor", &platform::FakeAudio::Playing::sound) == 1;
    };
    game.start();
    visitLamps(game, 41, "1:99", 1);
    playNextLamp(game);
    loseByGivingUp(game);
    game.wait(3);
    EXPECT_TRUE(isHeard());
    // A notice over the dialog silences the song, and closing it brings the song back. Only the
    // answer to the dialog ends it.
    const Ref<InfoDialog> notice = game.open<InfoDialog>("Wait");
    EXPECT_FALSE(isHeard());
    game.play([&] { notice->forceClose(); });
    game.wait(1);
    EXPECT_TRUE(isHeard());
    tap("retry_complete_dialog"_text);
    EXPECT_FALSE(isHeard());
}

TEST_F(TenLevelsTest, AWinThatIsCutShortCountsOnce) {
    game.start();
    visitLamps(game);
    playNextLamp(game);
    takeThreeHats(game);
    // The level is decided here, but not yet booked: the life is gone and no lamps have come.
    waitUntil(game, [] { return loc()->outcome.isPreCompleted; });
    game.wait(0.2);
    ASSERT_EQ(owned(), (Lamps{0, 0, 1}));
    // The first launch books the win that was cut short. The second shows that it isn't booked
    // again, which would make 10 lamps.
    for (int start = 0; start < 2; ++start) {
        game.killAndLaunch();
        game.waitForFirstScreen();
        EXPECT_EQ(owned(), (Lamps{1, 5, 2}));
    }
}

TEST(TenLevelsKillTest, WhenTheProgramEndsALevelIsWonWholeOrHasCostALife) {
    const auto win = [](TestGame& game) {
        playNextLamp(game);
        takeThreeHats(game);
        waitForDialog<CompleteDialog>(game);
        game->tap("Next");
        game.wait(3);
    };
    // The three outcomes are ordered by their numbers, not by time: two lives and nothing done is
    // the state before the start, one life is the level begun, and the last is the whole win.
    // Lamps without the level done, or the reverse, must not occur.
    const auto outcomes = outcomesOfKills([](TestGame& game) { visitLamps(game); }, win, lamps, addTenLevels);
    EXPECT_THAT(outcomes, testing::ElementsAre(Lamps{0, 0, 1}, Lamps{0, 0, 2}, Lamps{1, 5, 2}));
}

}  // namespace
}  // namespace game
