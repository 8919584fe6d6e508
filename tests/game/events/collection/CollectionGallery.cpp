/*
 * Brings the game to one view of the collection after another, each gallery test stopping at the
 * moment that is to be seen. haveSomeItems() prepares a partly filled album and turnToGold() the
 * golden half; then the album, the map or a dialog is opened and things are tapped by name. The
 * waits decide how far an animation has come, so changing one changes the view.
 */
#include "game/events/collection/CollectionCheatDialogs.h"
#include "game/events/collection/dialogs/CollectionAvatarDialog.h"
#include "tests/game/events/collection/CollectionPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

void haveSomeItems(TestGame& game) {
    haveAlbum(game);
    knowAlbum();
    find(10, 3);
    find(3, 6);
    find(2, 9);
    for (size_t item : {1, 4})
        album().sets[3].items[item].newItem = album().sets[1].items[item].newItem = true;
    // The marks above don't bring any copies, so these two get theirs by hand.
    for (size_t item : {1, 4}) album().sets[3].items[item].amount = 1;
    album().addCrowns(47);
    // Comes after the items, so that the pages filled above count as paid and no prize gets in
    // front of the view.
    markPaid();
}

void turnToGold(TestGame& game) {
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    // Goes by the state set above, so it has to come after it.
    collection()->tryStartGrandCollection();
    game.wait(2);
    // The golden half has a welcome of its own, which would otherwise stand in front of the album.
    knowAlbum();
}

GALLERY_TEST(CollectionGallery, Empty) {
    haveAlbum(game);
    knowAlbum();
    openAlbum(game);
}

GALLERY_TEST(CollectionGallery, HalfFull) {
    haveSomeItems(game);
    openAlbum(game);
}

GALLERY_TEST(CollectionGallery, Golden) {
    haveAlbum(game);
    turnToGold(game);
    find(4, 5);
    openAlbum(game);
}

GALLERY_TEST(CollectionGallery, Full) {
    haveSomeItems(game);
    find(10);
    markPaid();
    album().record.totalRewardCollected = true;
    // 0 is the simple kind: this album is full but hasn't turned to gold.
    album().record.collectionType = 0;
    openAlbum(game);
}

GALLERY_TEST(CollectionGallery, Chest) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("prize 90");
    game.wait(0.5);
}

/// On a tablet it lies half below the screen.
void openFourthPage(TestGame& game) {
    haveSomeItems(game);
    openAlbum(game);
    game->drag({768, 1700}, {768, 1400}, 0.5);
    game.wait(1);
    game->tap("page 4");
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, Page) { openFourthPage(game); }

GALLERY_TEST(CollectionGallery, FullPage) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("page 1");
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, LargeItem) {
    openFourthPage(game);
    // With nine to a page, 29 = 3 * 9 + 2 is the second item of the fourth page, one of the two
    // that haveSomeItems() gave a copy.
    game->tap("ball000029");
    game.wait(0.5);
}

GALLERY_TEST(CollectionGallery, MissingItem) {
    openFourthPage(game);
    // 34 = 3 * 9 + 7, the seventh item of the same page.
    game->tap("ball000034");
    game.wait(0.5);
}

GALLERY_TEST(CollectionGallery, Crowns) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("crowns");
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, ChestForCrowns) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("crowns");
    game.wait(1);
    game->tap("chest 3");
    game.wait(0.5);
}

GALLERY_TEST(CollectionGallery, Avatar) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("avatar prize");
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, HowToPlay) {
    haveSomeItems(game);
    openAlbum(game);
    game->tap("how to play");
    game.wait(4);
}

GALLERY_TEST(CollectionGallery, Welcome) {
    haveAlbum(game);
    game.show<LevelPack>();
    waitForDialog<CollectionWelcomeDialog>(game);
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, FirstItems) {
    haveAlbum(game);
    game.show<LevelPack>();
    waitForDialog<CollectionWelcomeDialog>(game);
    game.wait(1);
    game->tap("go on");
    game.wait(2);
    game->tap(Point{768, 1000});
    game.wait(4);
}

GALLERY_TEST(CollectionGallery, LessonOfIcon) {
    haveAlbum(game);
    knowAlbum();
    // Set after knowAlbum(), so that the 0 stands and the lesson on the map is still to come.
    collection()->userData().tutorialStep = 0;
    game.show<LevelPack>();
    game.wait(2);
}

GALLERY_TEST(CollectionGallery, LessonOfPages) {
    haveSomeItems(game);
    // At 1 the lesson on the map is over and the one in the album is next.
    collection()->userData().tutorialStep = 1;
    openAlbum(game);
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, LessonOfCrowns) {
    haveSomeItems(game);
    collection()->userData().duplicatesTutorialStep = 1;
    openAlbum(game);
    game.wait(1);
}

void showDropped(TestGame& game) {
    haveSomeItems(game);
    game.show<LevelPack>();
    game.wait(1);
    giveAndShow({{"collection_item", 6}});
    game.wait(3);
    game->tap(Point{768, 1000});
    game.wait(5);
}

GALLERY_TEST(CollectionGallery, ClosedBalls) {
    haveSomeItems(game);
    game.show<LevelPack>();
    // Without a tap the balls stay closed, here next to a prize of another kind.
    giveAndShow({{"collection_item", 4}, {"bomb1", 2}, {"collection_uniq", 2}});
    game.wait(3);
}

GALLERY_TEST(CollectionGallery, SixItems) { showDropped(game); }

GALLERY_TEST(CollectionGallery, CrownsFly) {
    showDropped(game);
    game->tap(Point{768, 1000});
    // Stops while the crowns are on their way, after the second tap has sent them off.
    game.wait(1.6);
}

GALLERY_TEST(CollectionGallery, PageIsPaid) {
    haveSomeItems(game);
    // No markPaid() follows, so the pages filled here are still owed when the map opens.
    find(5, 9);
    game.show<LevelPack>();
    game.wait(6);
}

GALLERY_TEST(CollectionGallery, MainPrize) {
    haveSomeItems(game);
    find(9, 9);
    // Stands between the two calls so that only the tenth page is still owed. The map pays that
    // one first, and the main prize comes after it.
    markPaid();
    find(10, 9);
    game.show<LevelPack>();
    game.wait(6);
    game->tap(Point{768, 1000});  // the last page has been paid
    game.wait(5);
    EXPECT_FALSE(game->sees(getText("collection_set_comp_dg_title"))) << "Behind the title";
}

GALLERY_TEST(CollectionGallery, TimeIsOver) {
    haveSomeItems(game);
    game.show<LevelPack>();
    showDialog<CollectionTimeOverDialog>(collection(), "winter_town", 0);
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, OnTheMap) {
    haveSomeItems(game);
    game.show<LevelPack>();
    game.wait(1);
}

GALLERY_TEST(CollectionGallery, SetCheats) {
    haveSomeItems(game);
    game.open<CollectionSetsCheatDialog>();
}

GALLERY_TEST(CollectionGallery, Cheats) {
    haveSomeItems(game);
    game.open<CollectionCheatsDialog>();
}

}  // namespace
}  // namespace game
