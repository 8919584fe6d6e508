/*
 * Compares the lives counter and the lives shop with lines of text that name their visible words
 * and pictures. Counter puts a view on the level pack's screen and reads it when called; the tests
 * change the shared lives through loseLives() and eventLives() and look again after a wait. A life
 * returns after four hours, so a loss one second old reads 3:59.
 */
#include "game/events/common/LivesCounter.h"
#include "game/events/common/LivesShop.h"
#include "tests/game/events/common/LivesPlayer.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/game/play/dialogs/InALevel.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

const Signs MARKS{"lives_christmas", "icon_for_heart", "icon_plus"};

struct Counter {
    Counter(TestGame& game, bool isRow) {
        game.show<LevelPack>();
        LivesLook look = livesLook(game);
        look.isRow = isRow;
        view = LevelPack::current()->own(make<LivesCounter>(eventLives(), look));
        app()->layers->diamonds->addChild(view->content());
        view->setPosition({48, 300});
        game.wait(1);
    }
    std::string operator()() const { return sightOf(view->content(), MARKS); }
    Ref<LivesCounter> view;
};

MAP_TEST(LivesLooksTest, TheCounterFollowsEachChange) {
    const Counter counter{game, false};
    EXPECT_EQ(counter(), "[lives_christmas_fair] | 5 | Full");
    loseLives(2);
    game.wait(1);
    EXPECT_EQ(counter(), "[lives_christmas_fair] | 3 | 3:59");
    // Replays a loss that is already counted: 3 are left, the view goes back to 4, shows -1 and
    // ends at 3, while the countdown stays as it is.
    counter.view->playLoss();
    EXPECT_EQ(counter(), "[lives_christmas_fair] | 4 | 3:59") << "It shows what was lost";
    game.wait(1);
    EXPECT_THAT(counter(), testing::HasSubstr("-1"));
    game.wait(2);
    EXPECT_EQ(counter(), "[lives_christmas_fair] | 3 | 3:59");
    eventLives()->addUnlimited(2);
    game.wait(1);
    EXPECT_EQ(counter(), "[lives_christmas_fair] | [icon_for_heart] | 01:59");
    game->tap("lives");
    // The second tap must not open another shop over the first.
    game->tap("lives");
    waitForDialog<LivesShop>(game);
    EXPECT_EQ(dialogs().size(), 1u);
    EXPECT_EQ(sightOf(topDialog(), MARKS), "Full | [lives_christmas_fair] | [icon_for_heart] | 01:58 | OK");
    // The two endless minutes run out. Afterwards all 5 are there, although only 3 were left
    // before and no four hours have gone by.
    game.wait(120);
    EXPECT_EQ(counter(), "[lives_christmas_fair] | 5 | Full");
    EXPECT_EQ(sightOf(topDialog(), MARKS), "Full | [lives_christmas_fair] | 5 | OK")
        << "They are no longer endless";
}

MAP_TEST(LivesLooksTest, OfARowThoseThatAreMissingAreGrey) {
    // Has to precede Counter, whose own call would make the lives with five.
    eventLives(LivesEvent::THREE);
    const Counter counter{game, true};
    EXPECT_EQ(counter(), "[lives_christmas_fair] | [lives_christmas_fair] | [lives_christmas_fair]");
    loseLives(1);
    game.wait(1);
    EXPECT_EQ(counter(), "[lives_christmas_fair] | [lives_christmas_fair] | pale [lives_christmas_fair]");
    // Makes three losses in all; only now, with none left, do the time and the plus appear.
    loseLives(2);
    game.wait(1);
    EXPECT_EQ(counter(),
              "pale [lives_christmas_fair] | pale [lives_christmas_fair] | pale [lives_christmas_fair] | "
              "3:59 | [icon_plus]");
    game->tap("lives");
    waitForDialog<LivesShop>(game);
    EXPECT_THAT(counter(), testing::Not(testing::HasSubstr("icon_plus"))) << "Its shop is open";
    closeDialog();
    game.wait(1);
    EXPECT_THAT(counter(), testing::HasSubstr("icon_plus"));
}

MAP_TEST(LivesLooksTest, TheShopTellsWhatIsMissingAndWhatItCosts) {
    loseLives(3);
    game.show<LevelPack>();
    const LivesLook look = livesLook(game);
    double priceY = 0;
    // Opens the shop, notes the height of its refill button while the dialog is still there, and
    // closes it again, so that two layouts can be compared.
    const auto shop = [&] {
        showDialog<LivesShop>(LevelPack::current(), eventLives(), look);
        waitForDialog<LivesShop>(game);
        priceY = partCalled("refill")->bounds(nullptr).y;
        const std::string all = sightOf(topDialog(), MARKS);
        closeDialog();
        return all;
    };
    EXPECT_EQ(shop(),
              "More lives | [lives_christmas_fair] | 2 | Next life in | 3:59 | Refill all | "
              "[lives_christmas_fair] | +3 | 9");
    // Kept apart because the next shop() overwrites priceY.
    const double priceAlone = priceY;
    allowAdverts("{}");
    EXPECT_EQ(shop(),
              "More lives | [lives_christmas_fair] | 2 | Next life in | 3:59 | Watch | "
              "[lives_christmas_fair] | +1 | Refill all | [lives_christmas_fair] | +3 | 9");
    EXPECT_LT(priceAlone, priceY) << "It makes room for the video";
}

}  // namespace
}  // namespace game
