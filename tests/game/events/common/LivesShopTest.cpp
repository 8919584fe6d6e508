/*
 * Buys lives in the shop by video and by diamonds, and checks what the open dialog shows after
 * each purchase and when it leads to the diamond shop instead.
 */
#include "game/events/common/LivesShop.h"
#include "game/shop/purchase/PurchaseLocation.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/events/common/LivesPlayer.h"
#include "tests/game/mobile/AdvertsTest.h"
#include "tests/game/play/dialogs/InALevel.h"

namespace game {
namespace {

class LivesShopTest : public AdvertsTest {
protected:
    void open(int lost) {
        loseLives(lost);
        showDialog<LivesShop>(app(), eventLives(), livesLook(game));
        game.wait(1.5);
    }
    void tap(std::string_view button) {
        game->tap(button);
        game.wait(1.5);
    }
};

PLAY_TEST(LivesShopTest, ShowsWhatEachPurchaseHasChanged) {
    allowAdverts("{}");
    open(3);
    game->tap("watch");
    // An advert closed early gives nothing: 3 are still missing and the video is still offered.
    endAdvert(game, "Close");
    game.wait(1.5);
    game->pressBack();
    game.wait(1.5);
    EXPECT_TRUE(game->sees("+3")) << "He may try again";
    game->tap("watch");
    // One life comes back, so +2 is left to refill, and the video is offered no more.
    endAdvert(game, "Reward");
    EXPECT_TRUE(game->sees("+2"));
    EXPECT_FALSE(game->sees("watch"));
    tap("refill");
    EXPECT_EQ(appData()->diamondCount, 21);
    EXPECT_THAT(dialogs(), ElementsAre("LivesShop"));
    tap(getText("BTN_OK"));
    EXPECT_THAT(dialogs(), IsEmpty());
}

PLAY_TEST(LivesShopTest, LeadsToDiamondsAndSellsNothingForALifeThatHasComeBack) {
    // Brings the diamonds to exactly 8, whatever he had, by booking the difference: 30 would book
    // -22. That is too few for the refill.
    DiamondsManager::getInstance()->book(8 - appData()->diamondCount);
    open(1);
    tap("refill");
    EXPECT_THAT(dialogs(), ElementsAre("LivesShop", "DiamondsShopDialog"));
    EXPECT_EQ(getIAPLocation("kvl_pack1"), "lives-decoration");
    game->pressBack();
    game.wait(1.5);
    // Four hours bring back the one lost life, so nothing is left to sell.
    game.goAway(4 * 3600);
    game.wait(2);
    EXPECT_THAT(dialogs(), ElementsAre("LivesShop"));
    EXPECT_FALSE(game->sees("refill"));
    tap(getText("BTN_OK"));
    EXPECT_NE(getIAPLocation("kvl_pack1"), "lives-decoration");
}

}  // namespace
}  // namespace game
