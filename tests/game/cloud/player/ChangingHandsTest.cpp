#include "tests/game/cloud/RoughRide.h"

namespace game::cloud {
namespace {

/// Two people and a guest, by turns on two devices, who log in and out, earn, spend and buy, and now and then
/// install the game anew, or begin with a copy of the files from either device.
class ChangingHands {
public:
    explicit ChangingHands(int seed) : _random(seed) {
        for (TestGame* device : {&_phone, &_tablet}) startAndSync(*device);
        for (int i = 0; i < 40; ++i) {
            TestGame& game = upTo(2) ? _phone : _tablet;
            step(game);
            if (_copy) sync(game);  // a copy may tell once more what no answer has confirmed
        }
        for (TestGame* device : {&_phone, &_tablet, &_phone, &_tablet}) sync(*device);
    }

    void expectThatNobodyGainedByIt() {
        platform::FakeBackend& server = *_phone.device.backend;
        int all = 0;
        for (const Value& player : server.rows("Player")) all += player["newDiamonds"].integer();
        const auto players = static_cast<int>(server.requestsLike("POST functions/createPlayer").size());
        EXPECT_LE(all, players * AppData::START_DIAMOND_COUNT + _earned + _paid - _spent);
        EXPECT_GE(all, _paid - _spent) << "What was paid for is still somebody's";
    }

private:
    int upTo(int bound) { return static_cast<int>(_random() % bound); }

    void step(TestGame& game) {
        const bool isIn = !saved(game).facebookUserId.empty();
        const int roll = upTo(9);
        if (roll < 2 && isIn) return logOut(game);
        if (roll < 2) return logIn(game, upTo(2) ? "11" : "77");
        if (roll == 2) return buy(game);
        if (roll == 3) return sync(game);
        if (roll == 6) return installAnew(game);
        if (roll == 7) return copyFiles(game);
        if (roll == 8) return goBack(game);
        const int amount = 1 + upTo(20);
        if (roll == 4) {
            earn(game, amount);
            _earned += amount;
        } else {
            const auto paid = always([this, amount] { _spent += amount; });
            game.play([&] { DiamondsProcessor::getInstance()->spend(amount, paid, {}); });
            game.wait(UNTIL_QUIET);
        }
    }

    void logIn(TestGame& game, const std::string& account) {
        joinAccount(game, account);
        EXPECT_EQ(playerOnServer(game)["fbId"], account);
        const std::string& owner = _owners.emplace(account, saved(game).playerId()).first->second;
        EXPECT_EQ(saved(game).playerId(), owner) << "of " << account;
    }

    static void logOut(TestGame& game) {
        game.play([] {
            app()->cloudManager->disconnectFb();
            appData()->isFacebookConnected = false;
            appData()->facebookUserId.clear();
        });
        game.wait(UNTIL_QUIET);
    }

    static void installAnew(TestGame& game) {
        sync(game);
        game.reinstallAndLaunch();
        waitUntilSynced(game);
    }

    void copyFiles(TestGame& game) {
        forgetNetwork(game);  // it would ask at the next start
        sync(game);
        _copy = make<platform::FakeFiles>(game.device.time);
        _copy->takeStorageOf(*game.device.files);
    }

    /// The store has a memory of its own.
    void goBack(TestGame& game) {
        if (!_copy) return;
        sync(game);
        platform::FakeFiles& files = *game.device.files;
        const auto bought = files.read(platform::Root::STORAGE, "stores/shop.json");
        files.takeStorageOf(*_copy);
        for (const char* path : {"stores/shop.json", "stores/shop.json.before"}) files.remove(path);
        if (bought) files.put(platform::Root::STORAGE, "stores/shop.json", *bought);
        game.killAndLaunch();
        waitUntilSynced(game);
    }

    void buy(TestGame& game) {
        game.play([] { PurchaseManager::tryToPurchaseProduct("kvl_newpack2"); });
        game.wait(0.1);
        game.device.prompt->answer("Buy");
        game.wait(upTo(2) ? UNTIL_QUIET : 0.1);
        _paid += 55;
    }

    TestGame _phone, _tablet{_phone.device.backend};
    std::mt19937 _random;
    std::map<std::string, std::string> _owners;
    Ref<platform::FakeFiles> _copy;
    int _earned = 0, _spent = 0, _paid = 0;
};

TEST(ChangingHandsTest, NoOrderOfLoginsAndPurchasesMakesDiamondsOrLosesPaidOnes) {
    const int first = setting("PURSE_FIRST", 1), rides = setting("PURSE_RIDES", 20);
    for (int seed = first; seed < first + rides && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(join("PURSE_FIRST=", seed, " PURSE_RIDES=1 plays it again"));
        ChangingHands(seed).expectThatNobodyGainedByIt();
    }
}

}  // namespace
}  // namespace game::cloud
