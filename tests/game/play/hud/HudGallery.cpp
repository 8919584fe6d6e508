#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/mobile/ads/AdManager.h"
#include "game/play/start/GameplayCollectHintPanel.h"
#include "game/rewards/BoosterIconFactory.h"
#include "tests/game/events/common/SomeOwnLevels.h"
#include "tests/game/play/LevelPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(HudGallery, OneGoalAndLockedBoosters) { LevelPlayer{game}.start("level 15 goals 1:20"); }

GALLERY_TEST(HudGallery, FourGoalsWithoutBanner) {
    LevelPlayer player{game};
    player.start("level 12345 moves 24 stars 50 150 400 goals 3:1 snow ice", R"(
        ooooooooo ......... ...121...
        ooooooooo ......... ....1....
        ooooooooo ...111... .........
        ooooooooo ..12221.. .........
        CoooooooC ..12221.. .........
        ooooooooo ..12221.. .........
        ooooooooo ...111... .........
        ooooooooo ......... .........
        ooooooooo ......... .........)");
    app()->ads->disableAds();
    appData()->setBomb2Count(0);
    appData()->setBomb3Count(128);
    appData()->setMittenCount(15);
    player.move();
    loc()->goals->addCountToElementTask(3, Goals::BOTH);
    game.wait(2);
}

GALLERY_TEST(HudGallery, MoreGoalsThanRoom) {
    LevelPlayer{game}.start("level 20 goals 1:20 2:20 3:120 4:20 5:20 16:3");
}

template <const LevelPanels& PANELS>
void startInEvent(TestGame& game, const std::string& level) {
    struct Look {
        LevelLook look = campaignLook();
    };
    singleton<Look>()->look.panels = PANELS;
    addEvent(withLevels({GameMode::BUILD_EVENT}, [](OwnLevels& levels) {
        levels.look = []() -> const LevelLook& { return singleton<Look>()->look; };
    }));
    LevelPlayer player{game};
    player.start(level);
    game.show<LevelScreen>(GameMode::BUILD_EVENT);
    player.settle();
}

GALLERY_TEST(HudGallery, InTheBuildEvent) {
    startInEvent<PANELS_WITHOUT_SCORE>(game, "level 3 goals 1:20 2:20 6:15");
}

GALLERY_TEST(HudGallery, InTheExpedition) {
    startInEvent<PANELS_OF_PARCHMENT>(game, "level 3 goals 1:20 2:20");
}

GALLERY_TEST(HudGallery, FiveMovesLeft) {
    LevelPlayer player{game};
    player.start("level 20 moves 6 goals 1:99 2:99 16:3");
    player.move();
    game.wait(0.7);
}

GALLERY_TEST(HudGallery, WhatTheLevelCollects) {
    LevelPlayer{game}.start("level 20 goals 1:99 2:99");
    const Ref<Node> badge = BoosterIconFactory::createBoosterIcon(GamePlayConfig::BONUS_SEASON_PASS_COINS, 5);
    badge->alignPivot();
    badge->setScale(0.75);
    make<GameplayCollectHintPanel>(std::vector{badge});
    game.wait(2);
}

GALLERY_TEST(HudGallery, Paused) {
    LevelPlayer player{game};
    player.start("level 20 goals 1:99 2:99");
    player.tapAndWait("pause");
    player.tapAndWait("music");
}

}  // namespace
}  // namespace game
