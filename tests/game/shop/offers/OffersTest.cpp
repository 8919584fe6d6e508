/*
 * Plays through the life of an offer as the player meets it: it opens by itself or from its icon,
 * is bought or cancelled, and ends when its time is over. Rules that hold for every kind run
 * through withEachKind, which repeats a story for a deal, a starter pack and a special. Rules of a
 * single kind, and those of the strips and the shop panel, have their own tests on the map or in a
 * level. Most stories set up the player and the offer first and only then enter the map, because
 * the map decides on entering what to open. The last test uses the live configuration in place of
 * made-up offers.
 */
#include "engine/gfx/TextureMemory.h"
#include "game/app/Config.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/mobile/adOffers/AdsRemovedSuccessDialog.h"
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/offers/views/AwesomeDealDialog.h"
#include "game/wallet/DiamondsManager.h"
#include "tests/game/mobile/AdPlayer.h"
#include "tests/game/play/LevelPlayer.h"
#include "tests/game/shop/Shopper.h"
#include "tests/game/shop/offers/OfferPlayer.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

// What one kind of offer must show and give. The default of staysWhenBought fits the kinds whose
// icon goes with the purchase; the deal overrides it.
struct OfferCase {
    void (*offer)();
    const char *icon, *dialog, *price, *usualPrice;
    int diamonds, areaBombs;
    bool staysWhenBought = false;
};

// The first member is a lambda without captures, so it turns into a plain function pointer and the
// offer is made only when a story calls it, not when the table is built.
constexpr OfferCase EACH_KIND[] = {
    {[] { offerDeal(); }, "awesomeDeal", "AwesomeDealDialog", "$5.99", "$9.99", 115, 0, true},
    {[] { offerStarterPack(1); }, "specialOffer", "StarterPackDialog", "$2.99", "$14.99", 100, 3},
    {[] { offerSpecial(R"({"view": "orange offer", "diamond": 80, "area": 8})"); }, "specialOffer",
     "StarterPackDialog", "$4.99", "$9.99", 80, 8},
};

bool hasButton(TestGame& game, std::string_view name) { return game->tree().find(name) != std::string::npos; }

// Covers both outcomes of a payment: the tap opens the store's question and the answer closes it.
// Tests that need something to happen between the two must tap and answer by themselves.
void payOrNot(TestGame& game, std::string_view button, std::string_view answer) {
    game->tap(button);
    answerStore(game, answer);
}

/// A new player for each kind, on the map, where no offer opens by itself.
void withEachKind(const std::function<void(MapTest&, TestGame&, const OfferCase&)>& story) {
    for (const OfferCase& kind : EACH_KIND) {
        // The prices differ from kind to kind, so a failure inside the shared story can be traced
        // to its row.
        SCOPED_TRACE(kind.price);
        // Built inside the loop, so purchases and clock changes of one kind can't reach the next.
        MapTest test;
        test.game.playThrough([&] {
            playUpTo(27);
            haveJustSeenAnOffer();
            kind.offer();
            test.enter();
            test.game.wait(2);
            story(test, test.game, kind);
        });
    }
}

TEST(Offers, AreBoughtFromTheirIcons) {
    withEachKind([](MapTest& test, TestGame& game, const OfferCase& kind) {
        // Taken before the purchase, since the later checks count what is added and not what is
        // owned in total.
        const int diamonds = DiamondsManager::getInstance()->diamondCount(), bombs = appData()->bomb1Count();
        game->tap(kind.icon);
        game.wait(1);
        EXPECT_THAT(game->texts(),
                    testing::IsSupersetOf<std::string>({kind.price, kind.usualPrice, join(kind.diamonds)}));

        payOrNot(game, "buy", "Cancel");
        // The cancelled payment leaves another dialog on top. Closing that one must uncover the
        // offer, which is still open and can be bought on the second attempt.
        test.closeDialog();
        EXPECT_THAT(test.dialogs(), ElementsAre(kind.dialog));
        EXPECT_EQ(DiamondsManager::getInstance()->diamondCount(), diamonds);

        payOrNot(game, "buy", "Buy");
        // Only the offer's own dialog has to be gone; others, such as the thanks for a first
        // purchase, may be open now.
        EXPECT_THAT(test.dialogs(), Not(Contains(kind.dialog)));
        EXPECT_EQ(DiamondsManager::getInstance()->diamondCount(), diamonds + kind.diamonds);
        EXPECT_EQ(appData()->bomb1Count(), bombs + kind.areaBombs);
        EXPECT_EQ(hasButton(game, kind.icon), kind.staysWhenBought);
        // A purchase moves the time of the last sale into the future, more than 23 hours ahead,
        // and not merely to the present moment.
        EXPECT_GT(appData()->lastSaleShown(), TimeUtils::now().milliseconds + 23 * TimeUtils::HOUR);
    });
}

TEST(Offers, TakeTheirPicturesWithThem) {
    withEachKind([](MapTest& test, TestGame& game, const OfferCase& kind) {
        // Measured on the map with the icon already visible, so only what the dialog loads can
        // make a difference. The comparison is exact: a single picture kept after closing fails
        // it.
        const double before = textureMemory();
        game->tap(kind.icon);
        game.wait(1);
        test.closeDialog();
        game.wait(1);
        EXPECT_EQ(textureMemory(), before);
    });
}

TEST(Offers, EndWhileTheyAreOpen) {
    withEachKind([](MapTest& test, TestGame& game, const OfferCase& kind) {
        game->tap(kind.icon);
        game.wait(1);
        // 25 hours outlast each of the three kinds. The wait afterwards gives the running game
        // time to notice the end and to remove dialog and icon.
        game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
        game.wait(2);
        EXPECT_THAT(test.dialogs(), IsEmpty());
        EXPECT_FALSE(hasButton(game, kind.icon));
    });
}

TEST(Offers, ThatEndWhileThePlayerPaysAreStillGiven) {
    withEachKind([](MapTest&, TestGame& game, const OfferCase& kind) {
        const int diamonds = DiamondsManager::getInstance()->diamondCount();
        game->tap(kind.icon);
        game.wait(1);
        game->tap("buy");
        // The clock jumps after the store has asked and before it is answered, so the offer is
        // over when the payment succeeds. The diamonds must arrive all the same, because the
        // player has agreed to pay.
        game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
        game.wait(2);
        game.device.prompt->answer("Buy");
        game.wait(2);
        EXPECT_EQ(DiamondsManager::getInstance()->diamondCount(), diamonds + kind.diamonds);
    });
}

MAP_TEST(Offers, OneOpensByItselfInTwelveHours) {
    // Enters the map afresh on each call and tells what opened without a tap.
    const auto greeting = [&] {
        enter();
        game.wait(2);
        return dialogs();
    };
    playUpTo(27);
    offerStarterPack(1);
    offerDeal();
    // With two offers waiting, the deal goes first and the pack has to wait. Entering again at
    // once opens nothing; after 12.1 hours the pack gets its turn.
    EXPECT_THAT(greeting(), ElementsAre("AwesomeDealDialog"));
    // The flag is up exactly while the offer that opened by itself is on screen; it goes down with
    // the dialog.
    EXPECT_TRUE(app()->isIAPPromoActive);
    game->pressBack();
    game.wait(2);
    EXPECT_THAT(dialogs(), IsEmpty());
    EXPECT_FALSE(app()->isIAPPromoActive);
    EXPECT_THAT(greeting(), IsEmpty());
    stayAway(game, 12.1);
    EXPECT_THAT(greeting(), ElementsAre("StarterPackDialog"));
}

MAP_TEST(Offers, HaveNoCountdownWhileTheStoreReviewsTheGame) {
    playUpTo(27);
    offerStarterPack(1);
    // The review state is reached by naming the running version as the one under review. In that
    // state the pack shows no countdown and also doesn't end, which the jump of 25 hours proves.
    configureMobile(join(R"({"reviewVersion": )", Config::CONFIG().version, "}"));
    enter();
    game.wait(2);
    EXPECT_THAT(game->texts(), Not(Contains(testing::StartsWith(getText("mrs_end_event_timer")))));
    game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
    game.wait(2);
    EXPECT_THAT(dialogs(), ElementsAre("StarterPackDialog"));
}

MAP_TEST(Offers, TheDealEndsByTheServersClock) {
    playUpTo(27);
    offerDeal();
    enter();
    game.wait(2);
    // Only the server's clock moves here, not the device's. Three hours leave "01:59:" and some
    // seconds, so the deal began with about five; three more hours go past its end.
    app()->onlineTimeManager->cheatsAddHour(3);
    game.wait(1);
    EXPECT_THAT(game->texts(),
                Contains(testing::StartsWith("01:59:")).Times(testing::Ge(2)));  // icon and dialog
    app()->onlineTimeManager->cheatsAddHour(3);
    game.wait(2);
    EXPECT_THAT(dialogs(), IsEmpty());
}

MAP_TEST(Offers, TheDealThatOpenedByItselfClosesOnlyForItsOwnPurchaseWhichCountsAsAPromotion) {
    playUpTo(27);
    // With an earlier purchase on record, no thanks for a first one can open and disturb the lists
    // of dialogs below.
    appData()->wasAnyPurchase = true;
    offerDeal();
    enter();
    game.wait(2);
    payOrNot(game, "buy", "Cancel");
    closeDialog();
    // Another product is bought while the deal is open. The deal's dialog hears of that purchase
    // too and must not take it for its own.
    PurchaseManager::tryToPurchaseProduct("kvl_newpack1");
    answerStore(game, "Buy");
    EXPECT_THAT(dialogs(), ElementsAre("AwesomeDealDialog"));

    payOrNot(game, "buy", "Buy");
    EXPECT_THAT(dialogs(), IsEmpty());
    game.wait(30);
    const Value::List rows = game.device.backend->rows("IAPs");
    // One row for the other product and one for the deal; the cancelled attempt leaves none. The
    // deal is the last, and its location marks it as bought from a promotion.
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows.back()["location"].text(), "IAPPromo");
}

MAP_TEST(Offers, OnlyTheGreenParcelTellsItsDiscountAndServesAllOtherColours) {
    playUpTo(27);
    for (const std::string_view color : {"green", "purple", "orange", "blue", "unknown"}) {
        haveJustSeenAnOffer();
        raisePack(join(R"({"view": ")", color, R"( offer"})"));
        // Repeated in each round, after the new pack is raised, so that its announcement doesn't
        // cover the map.
        app()->starterPacksManager->setStarterPackAnnounceIsShowedBySession(true);
        enter();
        // Blue and even an unknown colour show the discount, since they fall back to the green
        // parcel. Purple and orange have their own pictures without it.
        EXPECT_EQ(game->sees("-60%"), color != "purple" && color != "orange") << color;
    }
}

MAP_TEST(Offers, AStripIsBoughtUnderItsDialogWhichStays) {
    playUpTo(27);
    haveJustSeenAnOffer();
    offerSpecial(R"({"view": "purple offer", "diamond": 115})");
    enter();
    game.open<PreLevelDialog>(PreLevelData{.levelNum = 28, .dialogParent = PreLevelData::LEVEL_PACK});
    const int diamonds = DiamondsManager::getInstance()->diamondCount();
    payOrNot(game, "buyOffer", "Buy");
    EXPECT_EQ(DiamondsManager::getInstance()->diamondCount(), diamonds + 115);
    // The strip goes with the purchase, but the dialog above it stays, so the player can still
    // start the level.
    EXPECT_FALSE(hasButton(game, "buyOffer"));
    EXPECT_THAT(dialogs(), Contains("PreLevelDialog"));
}

MAP_TEST(Offers, ThePanelOfTheShopSellsItsOffer) {
    playUpTo(27);
    haveJustSeenAnOffer();
    offerStarterPack(1);
    openShopOnMap(game);
    game.wait(1);
    const IAPItemData before = belongings();
    // The panel's button is found by its price, and the goods are compared with what the player
    // owned just before.
    payOrNot(game, "$2.99", "Buy");
    EXPECT_EQ(belongings().diamondCount, before.diamondCount + 100);
    EXPECT_EQ(belongings().bomb3Count, before.bomb3Count + 3);
}

MAP_TEST(Offers, ThePanelOfTheShopGoesWhenItsOfferEnds) {
    playUpTo(27);
    haveJustSeenAnOffer();
    offerStarterPack(2);
    enter();
    DiamondsShopFacade::getInstance()->openShopDialog(false);
    game.wait(2);
    // The number 300 on screen stands for the panel of the second pack: it must be visible before
    // the end and gone after it.
    EXPECT_TRUE(game->sees("300"));
    game.device.time->setNow(game.device.time->now() + 25 * TimeUtils::HOUR);
    game.wait(2);
    EXPECT_FALSE(game->sees("300"));
}

class OffersInALevel : public PlayTest {
protected:
    template <typename T>
    bool hasStrip() {
        // Opens the dialog, looks for the strip and removes the dialog again, so that calls can
        // follow each other in one level. Opening has lasting effects: a second PreDefeatDialog in
        // the same level no longer has the strip.
        const Ref<T> dialog = game.open<T>();
        game.wait(1);
        const bool isThere = hasButton(game, "buyOffer");
        screen()->removeDialogByClass<T>();
        return isThere;
    }
};

PLAY_TEST(OffersInALevel, TheStripHangsUnderTheFirstContinueAndUnderADefeatOnlyForARaisedPack) {
    start("level 28 moves 5 goals 1:99");
    offerStarterPack(1);
    EXPECT_TRUE(hasStrip<PreDefeatDialog>());
    EXPECT_FALSE(hasStrip<PreDefeatDialog>());
    EXPECT_FALSE(hasStrip<DefeatDialog>());
    raisePack("{}");
    EXPECT_TRUE(hasStrip<DefeatDialog>());
    // The pack now carries the number of the level being played, and the strip is gone again, so
    // being raised isn't enough by itself.
    raisePack(R"({"level": 28})");
    EXPECT_FALSE(hasStrip<DefeatDialog>());
}

PLAY_TEST(OffersInALevel, TheDealComesBeforeTheNextTry) {
    start("level 28 moves 5 goals 1:99");
    offerDeal();
    // Remembered to tell the next try from the lost one, as both are level screens.
    const Ref<LevelScreen> lost = screen();
    game.open<DefeatDialog>();
    tapAndWait(getText("retry_complete_dialog"));
    EXPECT_TRUE(isOpen<AwesomeDealDialog>());
    EXPECT_EQ(screen(), lost);
    game->pressBack();
    // While the screens change there may be no level screen at all, hence the check before the
    // comparison.
    waitUntil([&] { return screen() && screen() != lost; }, "the next try");
}

PLAY_TEST(OffersInALevel, TheNextTryWaitsUntilTheThanksForAFirstPurchaseAreRead) {
    start("level 28 moves 5 goals 1:99");
    offerDeal();
    const Ref<LevelScreen> lost = screen();
    game.open<DefeatDialog>();
    tapAndWait(getText("retry_complete_dialog"));
    payOrNot(game, "buy", "Buy");
    game.wait(3);
    // The purchase closes the deal, which alone would start the next try. Three seconds later the
    // old screen must still be there, because the thanks are waiting to be read.
    ASSERT_EQ(screen(), lost);
    EXPECT_TRUE(isOpen<AdsRemovedSuccessDialog>());
    game->pressBack();
    waitUntil([&] { return screen() && screen() != lost; }, "the next try");
}

TEST(Offers, TheLiveOnesLeaveABeginnerAloneAndComeBackForYears) {
    TestGame game;
    game.useLiveConfiguration();
    game.start();
    game.settle();
    game.playThrough([&] {
        // Counts on how many of 28 days in a row there is an offer. The configuration is applied
        // anew each day, as its offers depend on the date, and has_value adds 1 or 0.
        const auto daysWith = [&](const auto& ask) {
            int days = 0;
            for (int day = 0; day < 28; ++day) {
                game.device.time->setNow(game.device.time->now() + TimeUtils::DAY);
                app()->starterPacksManager->setExternalConfig();
                days += ask().has_value();
            }
            return days;
        };
        // Offers should return within four weeks, on at least 2 days, yet fill no more than half
        // of the 28.
        const auto nowAndThen = testing::AllOf(testing::Ge(2), testing::Le(14));
        // Thirteen levels done bring the first starter pack; with twelve, four whole weeks pass
        // without any offer.
        playUpTo(13);
        EXPECT_EQ(offerToShow().value().product, "kvl_newstarter_1");
        playUpTo(12);
        EXPECT_EQ(daysWith(offerToShow), 0);

        playUpTo(30);
        // A date far ahead shows that the live schedule repeats and doesn't run out.
        setClock(game, "2050-01-01");
        EXPECT_THAT(daysWith(offerToShow), nowAndThen);
        // The assignment inside the call marks the player as a payer in the saved data and in the
        // store at once; the two must agree.
        game.device.shop->setPayer(appData()->wasAnyPurchase = true);
        EXPECT_THAT(daysWith(offerToShow), nowAndThen);
        // The configured prices decide which group suits a player, so they must match what the
        // store really charges.
        for (const SpecialGroup& group : SpecialOffersManager::config().groups)
            for (const IAPData& offer : group.offers)
                EXPECT_EQ(offer.price, platform::priceOf(offer.product));
    });
}

}  // namespace
}  // namespace game
