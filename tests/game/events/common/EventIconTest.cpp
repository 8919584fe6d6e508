/*
 * Puts made-up icons on the map and checks what they show and how they answer taps. An icon asks
 * the test's function for its face, so changing the captured variable changes what it shows later.
 * Taps go to the icon's callback, or to a dialog while its art is loading.
 */
#include "game/kit/tools/TimeUtils.h"
#include "game/map/hud/IconColumn.h"
#include "game/map/hud/LevelPackUIElementsContainer.h"
#include "game/names/levelMap.h"
#include "game/rewards/names/levelMap.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "tests/game/events/common/MadeUpIcon.h"
#include "tests/game/map/MapTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

MAP_TEST(EventIconTest, TellsHowItsArtArrivesAndThenWhatItIs) {
    EventFace face{.state = EventFace::LOADING, .progress = 100};
    int taps = 0;
    MadeUpIcon::putAt(
        "buildEvent", [&] { return face; }, always([&] { ++taps; }));
    enter();
    // Even a progress of 100 reads 99 while the state is still LOADING.
    EXPECT_TRUE(game->sees("99"));
    game->tap("buildEvent");
    EXPECT_THAT(dialogs(), ElementsAre("InfoDialog"));
    closeDialog();

    game.device.device->setReachable(false);
    game.wait(1);
    EXPECT_FALSE(game->sees("99"));
    game->tap("buildEvent");
    EXPECT_THAT(dialogs(), ElementsAre("NoInternetDialog"));
    closeDialog();

    // The words wait for the entrance to end: they are missing after 0.1 seconds and there 5
    // seconds later.
    face = {.picture = levelMap::music_box_icon, .entrance = levelMap::chest_ending, .words = "3/10"};
    map()->updateUiIcons();  // as when something else has loaded
    game.wait(0.1);
    EXPECT_FALSE(game->sees("3/10"));
    game.wait(5);
    EXPECT_TRUE(game->sees("3/10"));
    game->tap("buildEvent");
    // The two earlier taps opened dialogs and didn't reach the callback, so this is the first one
    // counted.
    EXPECT_EQ(taps, 1);
}

MAP_TEST(EventIconTest, TakesNoTapUntilTheLastOneIsAnswered) {
    const EventFace face{.picture = levelMap::music_box_icon};
    // Keeping the hold leaves the tap unanswered, so the second and third taps are dropped until
    // the release.
    std::vector<Hold> questions;
    MadeUpIcon::putAt(
        "competition", [&] { return face; },
        always([&](MadeUpIcon* icon) { questions.push_back(icon->hold()); }));
    enter();
    for (int i = 0; i < 3; ++i) game->tap("competition"), game.wait(0.5);
    EXPECT_EQ(questions.size(), 1u);
    questions[0].release();
    game->tap("competition");
    EXPECT_EQ(questions.size(), 2u);
}

MAP_TEST(EventIconTest, OpensOnlyOneOfTwoThatAreTouchedAtOnce) {
    using platform::FingerPhase;
    const std::string_view icons[] = {"competition", "pot"};
    MadeUpIcon::putAt(icons[0], [] { return EventFace{.state = EventFace::LOADING}; });
    // The pot in the right column needs this level.
    playUpTo(GoldenPotManager::POT_FROM_LEVEL);
    enter();
    // Both fingers go down before either goes up, so the second icon is touched while the first is
    // still pressed.
    for (const FingerPhase phase : {FingerPhase::DOWN, FingerPhase::UP})
        for (const int finger : {0, 1}) {
            const IconColumn* column =
                map()->uiElements()->edge(finger == 0 ? MapIcon::LEFT : MapIcon::RIGHT);
            const Point middle = column->icon(icons[finger])->content()->localToGlobal({110, 110});
            // Finger events are given in pixels, while the icon's place is in units of the stage.
            const Point place = middle * global<Display>()->pixelsPerUnit();
            global<platform::App>()->finger.dispatch({finger, phase, place.x, place.y});
            game.wait(0.1);
        }
    EXPECT_THAT(dialogs(), ElementsAre("InfoDialog"));
}

MAP_TEST(EventIconTest, EndsWithItsCountdown) {
    EventFace face{.picture = levelMap::music_box_icon,
                   .end = Date{TimeUtils::now().milliseconds + 90 * TimeUtils::MINUTE}};
    MadeUpIcon::putAt("competition", [&] { return face; });
    enter();
    // A second may pass before the icon is read, so either text is right.
    EXPECT_TRUE(game->sees("01:30:00") || game->sees("01:29:59"));
    // The map isn't told of the new end, yet the icon has to leave when it comes: it is there
    // after 1.1 seconds and gone after 6.1.
    face.end = Date{TimeUtils::now().milliseconds + 5000};
    game.wait(1.1);
    EXPECT_TRUE(map()->uiElements()->edge(MapIcon::LEFT)->icon("competition"));
    game.wait(5);
    EXPECT_FALSE(map()->uiElements()->edge(MapIcon::LEFT)->icon("competition"));
    map()->updateUiIcons();  // it is over before it begins
    EXPECT_FALSE(map()->uiElements()->edge(MapIcon::LEFT)->icon("competition"));
}

}  // namespace
}  // namespace game
