/*
 * Sets up scenes of the lives counter, its shop and the badge of a threatened loss, to be looked
 * at as pictures. The scenes with a counter first bring the lives into the wanted state, then show
 * the view and wait until it has settled or, for a loss, is partly played.
 */
#include "game/calendar/LossBadge.h"
#include "game/events/common/LivesCounter.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "tests/game/events/common/LivesPlayer.h"
#include "tests/game/map/MapTest.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

LivesCounter* showCounter(TestGame& game, int lost, bool isRow = false) {
    loseLives(lost);
    game.show<LevelPack>();
    LivesLook look = livesLook(game);
    look.isRow = isRow;
    LivesCounter* counter = LevelPack::current()->own(make<LivesCounter>(eventLives(), look));
    app()->layers->diamonds->addChild(counter->content());
    counter->setPosition({48, 300});  // the map has a counter of its own there
    game.wait(1);
    return counter;
}

void showShop(TestGame& game, int lost) {
    showCounter(game, lost);
    game->tap("lives");
    game.wait(2);
}

GALLERY_TEST(LivesGallery, Counter) { showCounter(game, 3); }
GALLERY_TEST(LivesGallery, ALifeIsLost) {
    showCounter(game, 3)->playLoss();
    // Stops while the loss is still being played; about three seconds after its start the counter
    // would be at rest again.
    game.wait(1.1);
}
GALLERY_TEST(LivesGallery, TheLastOfThreeIsLost) {
    // Must come first: the rules count only when the lives are made, and loseLives() would make
    // them with the usual five.
    eventLives(LivesEvent::THREE);
    showCounter(game, 3, true)->playLoss();
    game.wait(1.1);
}
GALLERY_TEST(LivesGallery, WouldBeLost) {
    game.show<LevelPack>();
    const LivesLook look = livesLook(game);
    const auto show = [](Node* picture, int count, double x) {
        LossBadge* badge = LevelPack::current()->own(make<LossBadge>(picture, count));
        app()->layers->diamonds->addChild(badge->content())->setPosition(x, 1500);
    };
    show(ImageUtil::createNewImage(look.atlas, look.life), 1, 500);
    show(ImageUtil::createNewImage(app()->uiAtlas, ui::diamonds), 120, 1000);
}
GALLERY_TEST(LivesGallery, AllThere) { showShop(game, 0); }
GALLERY_TEST(LivesGallery, Endless) {
    // These are minutes, so the counter shows a running time in place of a number.
    eventLives()->addUnlimited(45);
    showShop(game, 0);
}
GALLERY_TEST(LivesGallery, ShopWithAVideo) {
    allowAdverts("{}");
    showShop(game, 3);
}
GALLERY_TEST(LivesGallery, ShopWithoutOne) { showShop(game, 5); }

}  // namespace
}  // namespace game
