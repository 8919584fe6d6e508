#pragma once
#include "game/cheats/menu/CheatAct.h"

/// What the developers' buttons and keys do. Those that answer tell whether there was something to do here.
namespace game::cheats {

// Levels
bool winLevel();  // on the map it only counts as won
bool winThreeStars();
bool winSilently();
bool preComplete();
bool preDefeat();
bool loseLevel();
bool shuffle();
/// The level's number in the campaign, whatever is played now.
bool playInNormalMode();
/// Counts the next one as won: in a level it begins the one after it.
bool nextLevel();
void openNext(int count, int winsToday = 0);
template <int COUNT>
void openNext() {
    openNext(COUNT);
}
template <int COUNT>
void openNextWithStatistics() {
    openNext(COUNT, COUNT);
}
void openAllButOne();
void openAll();
void tellProgress();

// Places
void goToMainMenu();
void goToLevelPack();
/// Nothing without the editor.
CheatAct editLevel();

// The player
void addDiamonds();
void addCandies();
void addCollectionCards();
void clearAllData();
void clearExperiments();
void clearLastSale();
void updatePlayer();

// Dialogs and adverts
void showBanner();
void showInterstitial();
void showRewarded();
void closeForceUpdate();
void showAwesomeDeal();
void switchSpecialOffer();
bool showBoosterShop();
void showFreeBonus();
void showNoInternet();
void showPrivacyPolicy();
void showHelpUkraine();
bool share();

// The game as a whole
void runInstantCheat();
void slowTime();
void fastenTime();
bool isTimeSlow();
bool isTimeFast();
void toggleAudio();
void showDummySafeZone();
void createDummyLayoutQuad();
void trackMemory();

}  // namespace game::cheats
