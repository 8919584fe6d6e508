#pragma once
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"
#include "game/events/seasonPass/dialogs/SeasonPassPurchaseDialogs.h"
#include "game/events/seasonPass/dialogs/SeasonPassWelcomeDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/support/Sight.h"

namespace game {

constexpr int SEASON = 26;  // days

inline SeasonPassFeatureManager* seasonPass() { return SeasonPassFeatureManager::getInstance(); }
inline Season& season() { return seasonPass()->season(); }
inline SeasonPassUserProgressData& passProgress() { return season().progress; }

inline void fetchLiveConfiguration(TestGame& game) {
    haveJustSeenAnOffer();
    game.useLiveConfiguration();
    ConfigManager::instance()->fetchConfigs();
    game.wait(1);
}

/// The player comes by every day.
inline void passTime(TestGame& game, double days) {
    game.device.time->setNow(game.device.time->now() + days * TimeUtils::DAY);
    appData()->playDate = appData()->prevPlayDate = TimeUtils::now();
    app()->onlineTimeManager->tryToGetTimeAfterPPAccepted();
    game.wait(1);
}

/// As players get it: the season of that look has begun three days ago, and its pictures have come.
inline void haveSeason(TestGame& game, std::string_view typeId = "spring", int level = 30) {
    playUpTo(level);
    SeasonPassFeatureConfig calendar;
    calendar.baseDate = parseDateText("2020/02/03 08:00:00 GMT +0000");
    calendar.duration = 26;
    double day = game.device.time->now();
    do {
        calendar.goTo({day += TimeUtils::daystoMs(SEASON)});
    } while (calendar.typeId != typeId);
    game.device.time->setNow(calendar.startDate.milliseconds + 3.0 * TimeUtils::DAY);
    passTime(game, 0);
    fetchLiveConfiguration(game);
    app()->eventsManager->refreshData();
    StreakEventManager::getInstance()->onWelcomeShown();
    game.wait(2);
    if (!seasonPass()->look() || !SeasonPassResourceManager::getInstance()->isThere(*seasonPass()->look()))
        throw Error("The season's art doesn't come");
}

/// The one of today.
inline void seeSeason(TestGame& game) {
    playUpTo(30);
    fetchLiveConfiguration(game);
    app()->eventsManager->refreshData();
    game.wait(2);
}

/// Knows the ladder, and stands on so many steps of it, of which he has taken the prizes of some.
inline void climb(int steps, int taken = 0) {
    passProgress().welcomeShown = seasonPass()->seasons().wasTaught = true;
    season().completeFirstSegment();
    while (season().lastCompletedSegment() < steps) {
        const PassBar bar = segmentBar(season());
        season().addPoints(std::max(1, bar.total - bar.to));
    }
    for (int step = 0; step < taken; ++step) season().collect({step, true});
    passProgress().mainShownAfterSegmentWin = passProgress().mainShownAfterBonusBankUpdate = true;
    passProgress().pendingSegmentsUpdate.clear();
    passProgress().pointsBeforeUpdate = -1;
    passProgress().lastUpdatedSegment = steps;
    passProgress().pendingUpdatePoints = 0;
    seasonPass()->save();
}

/// Of a present, as an album has them.
inline void takeCoins(int count) {
    seasonPass()->seasons().addCoins(count);
    seasonPass()->save();
}

inline void openLadder(TestGame& game) {
    game.show<LevelPack>();
    if (!openDialog<SeasonPassMainDialog>()) SeasonPassMainDialog::open();
    waitForDialog<SeasonPassMainDialog>(game);
}

/// Other events have their say on the map, too.
template <typename T>
void waitPastOthers(TestGame& game) {
    for (int look = 0; look < 40 && !openDialog<T>(); ++look) {
        if (app()->screenManager->currentScreen->isHaveActiveDialogs()) game->pressBack();
        game.wait(1);
    }
    waitForDialog<T>(game);
}

/// Without what the names of all pictures of the pass have in common.
inline std::string seenOfPass(Node* part) {
    return part ? replaceAll(sightOf(part, ALL), "s_pass_", "") : "nothing";
}

/// Each look of something that changes, one after the other.
inline std::vector<std::string> watch(TestGame& game, double seconds,
                                      const std::function<std::string()>& look) {
    std::vector<std::string> looks;
    for (double time = 0; time < seconds; time += 0.1) {
        const std::string now = look();
        if (looks.empty() || looks.back() != now) looks.push_back(now);
        game.wait(0.1);
    }
    return looks;
}

}  // namespace game
