#include <random>

#include "game/events/common/SpecialEventsManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/shop/products/IAPItemData.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "tests/game/cloud/RoughRide.h"
#include "tests/game/year/TakingPart.h"
#include "tests/support/EventTest.h"
#include "tests/support/Settings.h"

namespace game {
namespace {

constexpr std::string_view GOLDEN_PASS = "seasonpass_goldkey", MORE_DAYS = "kvl_decoroffer_extratime_v3";

/// Somebody who buys, and changes his devices. All of them belong to one account.
class Payer {
public:
    explicit Payer(int seed) : _random(seed) {
        setUp(_phone);
        _phone.playThrough([&] {
            playUpTo(100);
            _phone.wait(20);  // until the fair's pictures are there
            the<BuildEventManager>().setEventStart();
        });
        cloud::joinAccount(_phone, ACCOUNT);
        meet();
        _goods = _phone.play(IAPItemData::owned);
    }

    /// Sometimes on a new phone, before he has logged in there. Perhaps he even sets that up twice.
    void buy(std::string_view product) {
        SCOPED_TRACE(product);
        TestGame& game = anyDevice();
        const bool isGuest = upTo(4) == 0;
        if (isGuest) setUpAnew(game, NEW_PHONE);
        add(game, [&] {
            ASSERT_TRUE(PurchaseManager::tryToPurchaseProduct(product));
            game.wait(0.1);
            game.device.prompt->answer("Buy");
        });
        _hasPass |= product == GOLDEN_PASS;
        if (!isGuest) return;
        if (upTo(2)) setUpAnew(game, SAME_PHONE);
        cloud::joinAccount(game, ACCOUNT);
    }

    /// The game tells the server of each win.
    void climbAndClaim() {
        TestGame& game = anyDevice();
        auto* pass = game.play([] { return SeasonPassFeatureManager::getInstance(); });
        game.play([&] {
            pass->season().progress.welcomeShown = true;
            pass->season().completeFirstSegment();
            pass->season().addPoints(1 + upTo(60));
            pass->save();
            app()->cloudManager->sync();
        });
        game.wait(UNTIL_SYNCED);
        if (upTo(2)) add(game, [&] { take(claimAllPrizes(pass->season(), ClaimedBy::PLAYER)); });
        _steps = pass->season().lastCompletedSegment();
        _owed = pass->season().owedPrizes().size();
    }

    void changeDevice() {
        if (_devices.size() == 1 && upTo(3) == 0) {
            setUp(_tablet);
            _devices.push_back(&_tablet);
            cloud::joinAccount(_tablet, ACCOUNT);
        } else {
            TestGame& game = anyDevice();
            setUpAnew(game, upTo(2) ? NEW_PHONE : SAME_PHONE);
            cloud::joinAccount(game, ACCOUNT);
        }
        meet();
    }

    std::vector<std::string_view> offered() {
        std::vector<std::string_view> products;
        for (const Product& product : Product::all())
            if (_phone.play([&] { return IAPItemData::getItemDataByProduct(product.id).has_value(); }))
                products.push_back(product.id);
        return products;
    }

    /// The fair is over for all who haven't paid for more days.
    void letTheFairEnd() {
        const double end = _phone.play([] { return the<BuildEventManager>().config().endTime.milliseconds; });
        for (TestGame* game : _devices) game->device.time->setNow(end + TimeUtils::DAY);
        _steps = _owed = -1;  // the season may have changed
        meet();
    }

    void expectAllThere() {
        for (TestGame* game : _devices) {
            SCOPED_TRACE(game == &_phone ? "phone" : "tablet");
            game->play([&] {
                EXPECT_EQ(IAPItemData::owned(), _goods);
                EXPECT_TRUE(appData()->wasAnyPurchase) << "There are adverts";
                EXPECT_TRUE(the<BuildEventManager>().canShowBuildEventIcon());
                const Season& season = the<SeasonPassFeatureManager>().season();
                if (_steps < 0) return;
                EXPECT_EQ(season.progress.paidPrizesUnlocked, _hasPass);
                EXPECT_EQ(season.lastCompletedSegment(), _steps);
                EXPECT_EQ(season.owedPrizes().size(), _owed);
            });
        }
    }

private:
    static constexpr const char* ACCOUNT = "anna";
    static constexpr double UNTIL_SYNCED = 0.4;

    int upTo(int bound) { return static_cast<int>(_random() % bound); }

    TestGame& anyDevice() { return *_devices[upTo(static_cast<int>(_devices.size()))]; }

    void setUp(TestGame& game) {
        game.useLiveConfiguration();
        game.device.time->setNow(&game == &_phone ? parseDateText("2026-12-24").milliseconds
                                                  : _phone.device.time->now());
        cloud::startAndSync(game);
    }

    enum Phone { SAME_PHONE, NEW_PHONE };
    void setUpAnew(TestGame& game, Phone phone) {
        if (phone == NEW_PHONE) game.device.device->change().uniqueId = join("phone ", ++_phones);
        game.reinstallAndLaunch();
        cloud::waitUntilSynced(game);
        refresh(game);
    }

    /// What this brings. The next thing may happen a moment later.
    void add(TestGame& game, const std::function<void()>& act) {
        const IAPItemData before = game.play(IAPItemData::owned);
        game.playThrough(act);
        game.wait(UNTIL_SYNCED + upTo(100) / 60.0);
        const IAPItemData more = game.play(IAPItemData::owned) - before;
        _goods = _goods - (IAPItemData() - more);
    }

    static void refresh(TestGame& game) {
        game.playThrough([&] {
            app()->eventsManager->refreshData();
            game.wait(0.1);
        });
    }

    /// Every device has been used since the last change.
    void meet() {
        for (int time = 0; time < 2; ++time)
            for (TestGame* game : _devices) {
                refresh(*game);
                game->play([] { app()->cloudManager->sync(); });
                game->wait(UNTIL_SYNCED);
            }
    }

    std::mt19937 _random;
    TestGame _phone, _tablet{_phone.device.backend};
    std::vector<TestGame*> _devices{&_phone};
    IAPItemData _goods;
    bool _hasPass = false;
    int _steps = 0, _phones = 0;
    size_t _owed = 0;
};

/// For more than a short run:     PAID_FIRST=1 PAID_RIDES=500 ./test PaidForTest
TEST(PaidForTest, WhatMoneyHasBoughtIsThereOnceOnEveryDevice) {
    constexpr int MORE = 3;
    const int first = setting("PAID_FIRST", 1), rides = setting("PAID_RIDES", 3);
    for (int seed = first; seed < first + rides && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(join("PAID_FIRST=", seed, " PAID_RIDES=1 plays it again"));
        Payer payer(seed);
        std::mt19937 random(seed);
        std::vector<std::string_view> products = payer.offered();
        std::ranges::shuffle(products, random);
        products.resize(MORE);
        for (const std::string_view product : {GOLDEN_PASS, MORE_DAYS})
            products.insert(products.begin() + random() % products.size(), product);
        for (const std::string_view product : products) {
            payer.buy(product);
            payer.changeDevice();
            payer.climbAndClaim();
            payer.changeDevice();
            payer.expectAllThere();
        }
        payer.letTheFairEnd();
        payer.changeDevice();
        payer.expectAllThere();
    }
}

}  // namespace
}  // namespace game
