/*
 * Builds the page of technical switches: clock speed, sound, log details, text borders, and
 * coloured bands over the zones that layouts leave free. The bands are kept in one shared object,
 * so that a later press can replace those of an earlier one. Two shortcuts take a new player to
 * the map by marking the first steps as seen; the longer one counts a hundred levels as done and
 * then runs the shorter. Switches show the state found when the page was built.
 */
#include "engine/scene/Mesh.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/cheats/dialogs/CheatPages.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/tools/MemoryTest.h"
#include "game/cheats/tools/TextBorders.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/LogRules.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/files/LevelsLoaderDataProvider.h"
#include "game/mobile/ads/AdManager.h"

namespace game {

namespace {

constexpr uint32_t ON = 0x00FF00, OFF = 0xFF5555, BLACK = 0x000000;

// For rows that are switches: the colour tells the present state, not what a press will do.
uint32_t colorOf(bool isOn) { return isOn ? ON : OFF; }

/// What layouts keep free, made visible above the whole game.
struct ZoneOverlays {
    // Empty until a zone is first shown. They outlive the dialog, which is why they are not its
    // members.
    Ref<Node> banner, top, bottom;
};

/// Measured anew, from that height on.
void showZone(Ref<Node>& zone, uint32_t color, double y, double height) {
    // The old band goes first; otherwise its handle would be lost and a second half-clear band
    // would lie over it.
    free(zone);
    zone = app()->layers->cheat->addChild(make<Quad>(DeviceInfo::stageWidth(), height, color));
    zone->setAlpha(0.4);
    zone->setY(y);
    // Touches must pass through to the game beneath, as the band lies above it.
    zone->setTouchable(false);
}

void showAdZone() {
    Ref<Node>& zone = singleton<ZoneOverlays>()->banner;
    // The band reaches from the banner's top to the bottom of the stage: with a top at 900 on a
    // stage of 1000 it is 100 high. When there are no bottom adverts, a band left from before is
    // taken away.
    if (app()->ads->isBottomAds)
        showZone(zone, 0xFF4499, bannerTop(), DeviceInfo::stageHeight() - bannerTop());
    else
        zone = free(zone);
}

void showSafeZone() {
    constexpr uint32_t GREEN = 0x44FF99;
    auto* zones = singleton<ZoneOverlays>();
    const double bottom = DeviceInfo::safeZoneBottom();
    showZone(zones->top, GREEN, 0, DeviceInfo::safeZoneTop());
    // The bottom band starts its own height above the stage's end: 40 on a stage of 1000 puts it
    // at 960.
    showZone(zones->bottom, GREEN, DeviceInfo::stageHeight() - bottom, bottom);
}

/// To the map, past all that greets a new player there.
void skipFirstSteps() {
    // One moment is taken for the sale and the wheel, so that their dates agree.
    const Date now = TimeUtils::now();
    appData()->setLastSaleShown(now.milliseconds);
    appData()->needShowStory = false;
    appData()->seenCandyTip1 = true;
    // The wheel's saved data is changed only while its event is ready.
    if (FortuneWheelManager::getInstance()->IsEventReady())
        FortuneWheelManager::getInstance()->change([now](FortuneSavedData& player) {
            // Both dates are set, so the free spin counts as taken just now too.
            player.lastSpinDate = player.lastFreeSpinDate = now;
            player.isTutorialShowed = true;
        });
    StreakEventManager::getInstance()->onWelcomeShown();
    // Stored once, after the last change and before the screen is left.
    appData()->write();
    app()->goToMap();
}

void skipHundredLevels() {
    constexpr double ON_THE_MAP = 3;
    // The toggle is pressed only if sound or music can be heard; on a game already silent it would
    // turn them back on.
    if (!app()->snd->muted() || !app()->mus->muted()) cheats::toggleAudio();
    // Set before the first steps are skipped, because that call stores the data and opens the map.
    appData()->setMaxDoneLevel(100);
    skipFirstSteps();
    // The level-up welcome is marked as shown after a delay of 3, to give the map time to open
    // first.
    globalClock()->delayCall(on<&LevelUpManager::welcomeDialogShowed>(LevelUpManager::getInstance()),
                             ON_THE_MAP);
}

void toggleLogDetails() {
    LogRules& rules = LogRules::get();
    // One flag is flipped and its new value given to both, so they end up equal even if they
    // differed before.
    rules.debugParseCalls = rules.debugAssetManagers = !rules.debugParseCalls;
}

void tellLevelFiles() {
    Log::showDevDialog(LevelsLoaderDataProvider::getInstance()->localData.toDevString());
}

}  // namespace

std::vector<CheatColumn> techCheats() {
    using namespace cheats;
    // Loud means that at least one of sound and music can be heard, the same test that
    // skipHundredLevels makes.
    const bool isLoud = !(app()->snd->muted() && app()->mus->muted());
    // The labels of the two time switches name what a press will do, while their colours show what
    // holds now: at slow speed the button reads "Normal Time" in the ON colour.
    return {{{"Skip safe", BLACK, skipFirstSteps, CheatRow::CLOSES},
             {"Skip unsafe", BLACK, skipHundredLevels, CheatRow::CLOSES},
             {isTimeSlow() ? "Normal Time" : "Slow Time", colorOf(isTimeSlow()), slowTime},
             {isTimeFast() ? "Not Fast Time" : "Fast Time", colorOf(isTimeFast()), fastenTime},
             {},
             {"Memory Test", WHITE, [] { singleton<MemoryTest>()->start(); }, CheatRow::CLOSES},
             {},
             {"Text borders", colorOf(TextBorders::areShown()), TextBorders::toggle},
             {"Ad zone", WHITE, showAdZone},
             {"Safe zone", WHITE, showSafeZone},
             {"dummy Safe zone", WHITE, showDummySafeZone}},
            {{"Audio", colorOf(isLoud), toggleAudio},
             {},
             {"LogDetails", colorOf(LogRules::get().debugParseCalls), toggleLogDetails},
             {},
             {"Instant Cheat", WHITE, runInstantCheat},
             {},
             {"level path", BLACK, tellLevelFiles}}};
}

}  // namespace game
