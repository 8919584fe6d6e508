/*
 * Sets up the scenes of a race for the gallery: dialogs, tables, the icon and levels, for snails
 * and huskies. The helpers join a race, put him into the wanted state and open the view; the
 * scenes name the kind, the league or the seconds. Nothing is compared here. The last wait of a
 * scene decides which moment of an animation it shows, so it has to follow when that timing
 * changes.
 */
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/MatchData.h"
#include "game/events/competition/CompetitionCheatDialog.h"
#include "tests/game/events/competition/RacePlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

// The kinds count differently, hence 120 coins but 9000 pieces. The half second lets the server
// answer with the table before it is opened. With 20 as the place shown last, his row travels from
// there to where he is now, and the seconds choose the point of that journey.
void showTable(TestGame& game, std::string_view kind, int league, double seconds = 1) {
    joinRace(game, kind);
    racer().currentLeague = league;
    race()->addGrabbedResource(racer().currentIterationId, kind == HUSKIES ? 120 : 9000);
    game.wait(0.5);
    racer().currentPlaceShown = 20;
    beOnAQuietMap(game);
    showDialog(LevelPack::current(),
               CompetitionMainDialog::create(RaceLook::of(kind), race()->cloud()->leaders().players));
    waitForDialog<CompetitionMainDialog>(game);
    game.wait(seconds);
}

// For dialogs that take the look of the race first; further arguments are handed on to the dialog
// behind it.
template <typename Dialog, typename... Arguments>
void showOnMap(TestGame& game, std::string_view kind, const Arguments&... arguments) {
    joinRace(game, kind);
    beOnAQuietMap(game);
    showDialog<Dialog>(LevelPack::current(), RaceLook::of(kind), arguments...);
    waitForDialog<Dialog>(game);
    game.wait(1);
}

GALLERY_TEST(RaceGallery, SnailWelcome) { showOnMap<CompetitionWelcomeDialog>(game, SNAILS); }
GALLERY_TEST(RaceGallery, HuskyWelcome) { showOnMap<CompetitionWelcomeDialog>(game, HUSKIES); }
GALLERY_TEST(RaceGallery, SnailRules) { showOnMap<CompetitionMultipliersDialog>(game, SNAILS); }
GALLERY_TEST(RaceGallery, HuskyRules) {
    joinRace(game, HUSKIES);
    beOnAQuietMap(game);
    // The huskies' rules aren't opened as a dialog of a given type that could be waited for, so a
    // fixed time has to do.
    showRulesOfRace();
    game.wait(5);
}
/// The last one: nothing to play, and no questions.
void showLastTable(TestGame& game, std::string_view kind, int league) {
    joinRace(game, kind);
    racer().currentLeague = league;
    // League and points have to be in before the race ends. Once it has ended, the same call that
    // opens the running table brings the last one.
    race()->addGrabbedResource(racer().currentIterationId, kind == HUSKIES ? 500 : 9000);
    game.wait(0.5);
    beOnAQuietMap(game);
    endRace(game);
    race()->showMainDialogWithData();
    waitForDialog<CompetitionMainDialog>(game);
    game.wait(3);
}

GALLERY_TEST(RaceGallery, SnailTable) { showTable(game, SNAILS, 2); }
GALLERY_TEST(RaceGallery, HuskyTable) { showTable(game, HUSKIES, 3); }
GALLERY_TEST(RaceGallery, SnailTableInEmerald) { showTable(game, SNAILS, 4); }
GALLERY_TEST(RaceGallery, HuskyTableInGarnet) { showTable(game, HUSKIES, 5); }
GALLERY_TEST(RaceGallery, SnailLastTable) { showLastTable(game, SNAILS, 3); }
GALLERY_TEST(RaceGallery, HuskyLastTable) { showLastTable(game, HUSKIES, 1); }
// Twelve seconds let the journey from place 20 come to its end; the 2.5 of the next scene catch
// the row under way.
GALLERY_TEST(RaceGallery, SnailTableAfterTheJourney) { showTable(game, SNAILS, 6, 12); }
GALLERY_TEST(RaceGallery, HuskyTableOnItsWay) { showTable(game, HUSKIES, 1, 2.5); }
GALLERY_TEST(RaceGallery, Leagues) { showOnMap<CompetitionLeaguesDialog>(game, SNAILS); }
GALLERY_TEST(RaceGallery, Prize) {
    showOnMap<CompetitionPrizeDialog>(game, HUSKIES, 0, Ref<BoostersModel>());
}
GALLERY_TEST(RaceGallery, Icon) {
    joinRace(game, SNAILS);
    beOnAQuietMap(game);
    game.wait(1);
}
GALLERY_TEST(RaceGallery, HuskyIcon) {
    joinRace(game, HUSKIES);
    beOnAQuietMap(game);
    game.wait(1);
}

void showPreLevel(TestGame& game, std::string_view kind) {
    joinRace(game, kind);
    beOnAQuietMap(game);
    EventLevelsActions::showPreLevelDialog(61);
    waitForDialog<PreLevelDialog>(game);
    game.wait(2);
}
GALLERY_TEST(RaceGallery, SnailBeforeALevel) { showPreLevel(game, SNAILS); }
GALLERY_TEST(RaceGallery, HuskyBeforeALevel) { showPreLevel(game, HUSKIES); }
GALLERY_TEST(RaceGallery, HuskyBeforeASecondTry) {
    // The loss has to be saved before the dialog opens, as its coin then shows 1 instead of the 3
    // of a first try.
    appData()->levelsLoseData->saveLevelLose(61, GameMode::NORMAL, false);
    showPreLevel(game, HUSKIES);
}

void showLevel(TestGame& game, std::string_view kind) {
    joinRace(game, kind);
    takeHats(game, 61);
    game.wait(1.5);
}
GALLERY_TEST(RaceGallery, SnailInALevel) {
    showLevel(game, SNAILS);
    loc()->race->onScored({.colorNum = 1, .coordinates = std::vector<Cell>(42)});  // as many as a win brings
    game.wait(4);
}
GALLERY_TEST(RaceGallery, HuskyInALevel) { showLevel(game, HUSKIES); }
GALLERY_TEST(RaceGallery, SnailGivesUp) {
    showLevel(game, SNAILS);
    beAskedToGiveUp(game);
}
// Plays until he has two coins, but at most eight moves, so a scene may also begin with fewer.
void winCoins(TestGame& game) {
    showLevel(game, HUSKIES);
    for (int moves = 0; moves < 8 && loc()->race->count() < 2; ++moves) LevelPlayer{game}.move();
}
GALLERY_TEST(RaceGallery, HuskyGivesUp) {
    winCoins(game);
    beAskedToGiveUp(game);
    // Long enough for the badge to go from the coins to their multiplied sum, which it shows by
    // the third second.
    game.wait(3);
}
GALLERY_TEST(RaceGallery, SnailWins) {
    showLevel(game, SNAILS);
    loc()->complete();
    game.wait(1.5);
}
GALLERY_TEST(RaceGallery, HuskyWins) {
    winCoins(game);
    loc()->complete();
    // The score shows the multiplied sum 5.4 seconds after it appears and is gone two seconds
    // later, so the wait must not grow much.
    game.wait(5.6);
}
// The two cheat dialogs open without a race having been joined.
GALLERY_TEST(RaceGallery, Cheats) { game.open<CompetitionCheatDialog>(); }
GALLERY_TEST(RaceGallery, DialogCheats) { game.open<CompetitionDialogsCheatDialog>(RaceLook::of(SNAILS)); }

}  // namespace
}  // namespace game
