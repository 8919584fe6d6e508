#include "tests/game/events/endlessOffer/EndlessOfferPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(EndlessOfferGallery, Icon) {
    meetTheMachine(game);
    closeMachine(game);
}

GALLERY_TEST(EndlessOfferGallery, Machine) {
    meetTheMachine(game);
    openMachine(game);
}

GALLERY_TEST(EndlessOfferGallery, LockedCard) {
    meetTheMachine(game);
    openMachine(game);
    game->tap("step 2");
    game.wait(0.5);
}

GALLERY_TEST(EndlessOfferGallery, AfterTwoSteps) {
    meetTheMachine(game);
    closeMachine(game);
    takeNextStep();
    takeNextStep();
    openMachine(game);
    game->tap("about bolts");
    game.wait(0.5);
}

GALLERY_TEST(EndlessOfferGallery, CardLeaves) {
    meetTheMachine(game);
    closeMachine(game);
    takeNextStep();
    openMachine(game);
    game->tap("step 2");
    game.wait(3);
    game->tap(Point{768, 1000});
    game.wait(2.3);
}

GALLERY_TEST(EndlessOfferGallery, BoxOpens) {
    meetTheMachine(game);
    offer()->endlessOfferUserData.extraBonusProgress = 9;
    offer()->endlessOfferUserData.lastPurchasedOfferId = 1;
    openMachine(game);
    offer()->purchaseOffer(offer()->chain().getVisibleOffers().front());
    game.wait(3);
    game->tap(Point{768, 1000});
    waitUntil(game, [&] { return game->sees(getText("tap_to_continue")); });
}

}  // namespace
}  // namespace game
