/*
 * Sets up scenes of the season pass to be looked at, without any expectation. Each test builds a
 * state with haveSeason and climb, opens a screen and stops at a chosen moment, so the last wait
 * decides what is to be seen. The helpers do this for the ladder, for a dialog over the map and
 * for the lessons; the remaining scenes go their own way, because they need a tap, a win or a
 * dialog that comes by itself.
 */
#include "game/events/seasonPass/SeasonPassCheatsDialog.h"
#include "game/map/dialogs/MapDialogs.h"
#include "game/play/dialogs/CompleteDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/seasonPass/SeasonPassPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void showLadder(TestGame& game, std::string_view typeId, int steps, int taken = 0, int points = 0) {
    haveSeason(game, typeId);
    climb(steps, taken);
    // Must follow climb, which clears all that the ladder still has to show. Points added now are
    // news: 6 after step 2 lead the bar to 6/10.
    season().addPoints(points);
    openLadder(game);
    game.wait(1);
}

template <typename T>
void showOverMap(TestGame& game, std::string_view typeId) {
    haveSeason(game, typeId);
    // Steps 0 to 7 are reached and their free prizes are taken, so the map has no free prize
    // waiting behind the dialog.
    climb(7, 8);
    game.show<LevelPack>();
    showDialog<T>(seasonPass(), *seasonPass()->look());
    waitForDialog<T>(game);
}

GALLERY_TEST(SeasonPassGallery, LadderOfSpring) { showLadder(game, "spring", 2, 2, 6); }
GALLERY_TEST(SeasonPassGallery, LadderOfLanterns) { showLadder(game, "chinese", 2, 2, 6); }

GALLERY_TEST(SeasonPassGallery, StepOpens) {
    // Of the 17 coins 10 complete step 3 and 7 are left for step 4. The waits add up to 2.4
    // seconds, in the middle of the step's opening.
    showLadder(game, "spring", 2, 3, 17);
    game.wait(1.4);
}

GALLERY_TEST(SeasonPassGallery, GoldenLadder) {
    haveSeason(game, "chinese");
    // The free prizes of steps 11 and 12 are left to take, and so are the golden ones of all steps
    // from 0 to 12, once the pass is unlocked.
    climb(12, 11);
    passProgress().paidPrizesUnlocked = true;
    openLadder(game);
    game.wait(1);
}

GALLERY_TEST(SeasonPassGallery, Bank) {
    haveSeason(game);
    climb(30, 31);
    passProgress().paidPrizesUnlocked = true;
    // These are coins, not diamonds. At a rate of 10 they would make 21 diamonds, with 3 coins
    // over.
    passProgress().bonusBankPoints = 213;
    openLadder(game);
    game.wait(1);
}

GALLERY_TEST(SeasonPassGallery, BankIsClosed) {
    haveSeason(game, "chinese");
    climb(30, 31);
    openLadder(game);
    game.wait(1);
    // Without the golden pass the bank is locked, and a tap on it brings a hint, which needs a
    // moment to appear.
    game->tap("bank");
    game.wait(0.5);
}

GALLERY_TEST(SeasonPassGallery, Hint) {
    showLadder(game, "spring", 2, 3);
    // Step 2 is reached, but its golden prize is locked, so the tap gives a hint instead of the
    // prize.
    game->tap("paid 2");
    game.wait(0.5);
}

void learn(TestGame& game, std::string_view typeId, int step) {
    haveSeason(game, typeId);
    // climb isn't used here, because it also marks the player as taught. The number below is the
    // last lesson he has had, so 0 leads to the first and 1 to the second.
    passProgress().welcomeShown = true;
    passProgress().lastTutorialStep = step;
    openLadder(game);
    game.wait(1);
}

GALLERY_TEST(SeasonPassGallery, LessonOfPrize) { learn(game, "spring", 0); }
GALLERY_TEST(SeasonPassGallery, LessonOfBar) { learn(game, "chinese", 1); }
GALLERY_TEST(SeasonPassGallery, LessonOfGoldenPrize) { learn(game, "spring", 2); }

GALLERY_TEST(SeasonPassGallery, HowToPlay) {
    showLadder(game, "spring", 2);
    game->tap("how to play");
    game.wait(4);
}

GALLERY_TEST(SeasonPassGallery, Welcome) {
    haveSeason(game);
    game.show<LevelPack>();
    // Nobody opens this dialog: it comes by itself, since without climb the welcome still counts
    // as not shown.
    waitForDialog<SeasonPassWelcomeDialog>(game);
}

GALLERY_TEST(SeasonPassGallery, WelcomeToLanterns) {
    haveSeason(game, "chinese");
    game.show<LevelPack>();
    waitForDialog<SeasonPassWelcomeDialog>(game);
}

GALLERY_TEST(SeasonPassGallery, Offer) { showOverMap<SeasonPassSimplePurchaseDialog>(game, "spring"); }
GALLERY_TEST(SeasonPassGallery, OfferWithPrizes) {
    showOverMap<SeasonPassPrizedPurchaseDialog>(game, "chinese");
}
GALLERY_TEST(SeasonPassGallery, Bought) { showOverMap<SeasonPassPurchaseSuccessfulDialog>(game, "spring"); }
GALLERY_TEST(SeasonPassGallery, LastStep) {
    showOverMap<SeasonPassLastSegmentCompletedDialog>(game, "chinese");
}
GALLERY_TEST(SeasonPassGallery, SeasonIsOver) { showOverMap<SeasonPassTimerCompletedDialog>(game, "spring"); }
GALLERY_TEST(SeasonPassGallery, LanternsAreOver) {
    showOverMap<SeasonPassTimerCompletedDialog>(game, "chinese");
}

GALLERY_TEST(SeasonPassGallery, FirstGoldenPrize) {
    haveSeason(game);
    game.show<LevelPack>();
    // The golden prize of step 0; false stands for not free. The gifts are copied into a vector,
    // which is what the model is made from below.
    const auto gifts = usableGifts(season(), {0, false});
    showDialog<SeasonPassFirstPaidRewardDialog>(
        seasonPass(), *seasonPass()->look(),
        make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end())));
    game.wait(1.5);
}

GALLERY_TEST(SeasonPassGallery, Safe) {
    haveSeason(game);
    game.show<LevelPack>();
    showDialog<SeasonPassBonusBankRewardDialog>(
        seasonPass(), *seasonPass()->look(),
        make<BoostersModel>(std::vector<GiftBoosterData>{{"diamonds", 37}},
                            BoostersModel::SEASON_PASS_BONUS_BANK));
    game.wait(2);
}

GALLERY_TEST(SeasonPassGallery, Unclaimed) {
    haveSeason(game);
    climb(6, 1);
    // The season was three days old, so 26 more make 29, past its end. The free prizes of steps 1
    // to 6 are still untaken then.
    passTime(game, SEASON);
    game.show<LevelPack>();
    waitForDialog<SeasonPassTimerCompletedDialog>(game);
    game->tap("ok");
    game.wait(4);
}

GALLERY_TEST(SeasonPassGallery, OnTheMap) {
    haveSeason(game);
    // Only the free prizes of steps 0 and 1 are taken, so three are waiting, those of steps 2 to
    // 4.
    climb(4, 2);
    for (MapDialog& row : MapDialogs::all()) row.tryToShow = {};  // nothing opens over the icon
    game.show<LevelPack>();
    game.wait(1);
}

GALLERY_TEST(SeasonPassGallery, BeforeALevel) {
    haveSeason(game, "chinese");
    climb(4, 5);
    game.show<LevelPack>();
    showDialog<PreLevelDialog>(seasonPass(), PreLevelData{.levelNum = 31});
    waitForDialog<PreLevelDialog>(game);
}

GALLERY_TEST(SeasonPassGallery, AtALevelsStart) {
    haveSeason(game);
    climb(4, 5);
    // Level 31 is the first that isn't won yet; an old one would bring no coins and show nothing
    // of the pass.
    game.startLevel(smallLevel(31, "1:30", 20));
    declineTimeBoosters(game);
    game.wait(3);
}

GALLERY_TEST(SeasonPassGallery, AfterAWin) {
    haveSeason(game);
    climb(4, 5);
    game.startLevel(smallLevel(31, "1:3", 4));
    declineTimeBoosters(game);
    game.wait(2);
    takeThreeHats(game);
    waitForDialog<CompleteDialog>(game);
    // The coins arrive one after the other once the dialog is there, so this waits for them to be
    // counted.
    game.wait(4.5);
}

GALLERY_TEST(SeasonPassGallery, Cheats) {
    haveSeason(game);
    game.open<SeasonPassCheatsDialog>();
}

}  // namespace
}  // namespace game
