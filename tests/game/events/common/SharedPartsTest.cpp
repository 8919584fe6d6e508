/*
 * Parts that several events share are tried out on a running map: the prize bar, the hero who
 * talks, the dialog of rules and the way to a level's dialog. Each test enters the map, puts the
 * part there, lets game time pass and then asks what is seen, heard or counted. Time moves through
 * game.wait, so a check that comes before the wait sees the state before the change.
 */
#include "game/app/Config.h"
#include "game/events/common/EventLevelsActions.h"
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/common/PrizeBar.h"
#include "game/events/common/TalkingHero.h"
#include "game/events/common/names/levelMap.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/names/Sounds.h"
#include "game/names/levelMap.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/common/BuildArt.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

// One node is both the body of the bar and what is stretched, so its visibility tells whether
// there is any filling. The prize is worth exactly the 3 that the bar runs to, which tests the
// edge: equal is enough. It is tapped under a name made of its value.
MAP_TEST(SharedPartsTest, ABarFillsReachesAndTellsOfATap) {
    enter();
    int reached = 0, taps = 0;
    const Ref<Node> filling = make<Group>();
    const Ref<PrizeBar> bar = map()->addChild(make<PrizeBar>(
        PrizeBarLook{
            .body = filling, .fill = PrizeBarLook::stretch(filling, 60), .number = PrizeBarLook::outOf(8)},
        std::vector<Prize>{{.value = 3,
                            .view = make<Group>(),
                            .onReached = always([&] { ++reached; }),
                            .onTapped = always([&] { ++taps; })}}));
    bar->setPosition({600, 1200});
    EXPECT_FALSE(filling->isVisible()) << "There is nothing yet";
    bar->run(3);
    game.wait(1);
    EXPECT_TRUE(filling->isVisible());
    EXPECT_EQ(reached, 1) << "Exactly enough";
    EXPECT_EQ(sightOf(bar->content()), "3/8");
    game->tap("prize 3");
    EXPECT_EQ(taps, 1);
}

MAP_TEST(SharedPartsTest, AHeroFallsSilentWhenHeGoes) {
    enter();
    // Time has to pass before the question, as a sound starts or stops with the game's steps.
    const auto isHeard = [&] {
        game.wait(0.1);
        return std::ranges::count(game.device.audio->playing(), std::string(StreakOpeningS.name),
                                  &platform::FakeAudio::Playing::sound) > 0;
    };
    const Ref<TalkingHero> hero =
        make<TalkingHero>(app()->levelMapAnimationLib, levelMap::decore_loading_icon, StreakOpeningS);
    map()->addChild(hero->content());
    EXPECT_TRUE(isHeard());
    game.wait(10);
    // More than one start within these ten seconds means that the sound is begun anew, not just
    // left playing.
    EXPECT_GT(game.device.audio->started[std::string(StreakOpeningS.name)], 1)
        << "With each round of his movie";
    hero->destroy();
    EXPECT_FALSE(isHeard());
}

MAP_TEST(SharedPartsTest, RulesHavePicturesBesideTheirWords) {
    const BuildArt art{game};
    enter();
    showDialog<HowToPlayDialog>(
        map(), HowToPlay{.title = "Rules",
                         .library = art.library(),
                         .texts = {{.text = "First", .movie = MovieName::composed("cf_tip_animation_mc")}}});
    game.wait(3);
    EXPECT_EQ(sightOf(topDialog(), {"cf_tip"}), "First | [cf_tip_animation_mc] | Rules | Tap to continue");
}

/// The last one is played like all others, in place of what waits on the map.
MAP_TEST(SharedPartsTest, PlayLeadsToTheLastLevelPastAllThatWaits) {
    playUpTo(27);
    enter();
    game.wait(1);
    while (!dialogs().empty()) closeDialog();
    // The map is cleared first, then this notice is queued. It must not come in place of the
    // level's dialog, nor after that is closed: the list of dialogs is empty at the end.
    map()->addDialogQueue(on(map(), [] { return showDialog<InfoDialog>(map(), "") != nullptr; }));
    EventLevelsActions::showPreLevelDialog(Config::LEVEL_COUNT);
    waitForDialog<PreLevelDialog>(game);
    EXPECT_EQ(appData()->levelNum, Config::LEVEL_COUNT);
    closeDialog();
    game.wait(1);
    EXPECT_THAT(dialogs(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
