#include "game/cloud/friends/FaceBookDataDriven.h"
#include "tests/game/app/LockedSave.h"
#include "tests/game/app/OldSave.h"
#include "tests/game/app/SavedGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

using SocialTokenTest = SavedGame;

TEST_F(SocialTokenTest, ItLeavesThePlainStore) {
    Value save = fullSave();
    save["fbLocalToken"] = Value::record({{"userId", "fb7"}, {"expirationTimestamp", 5}, {"token", "EAAB"}});
    putSave(save);
    start();
    for (int i = 0; i < 2; ++i) {
        context->enter([] { EXPECT_EQ(singleton<FaceBookDataDriven>()->token->token, "EAAB"); });
        EXPECT_TRUE(saved("fbLocalToken").isNone());
        start();
    }
    play([this] { data->clear(); });
    start();
    context->enter([] { EXPECT_FALSE(singleton<FaceBookDataDriven>()->token); });
}

/// The slice of the social login can't be read.
class ShutSecrets : public platform::FileStores {
public:
    using FileStores::FileStores;
    std::optional<Value> secret(std::string_view) override { throw Error("shut"); }
};

class LoggedInTest : public SavedGame {
protected:
    LoggedInTest() {
        Value save = fullSave();
        save["fbLocalToken"] = Value::record({{"token", "EAAB"}});
        save["diamondCount"] = 77;
        putSave(save);
        start();
    }
    void expectNothingIsLost() {
        start();
        EXPECT_EQ(data->diamondCount, 77);
        context->enter([] { EXPECT_TRUE(singleton<FaceBookDataDriven>()->token); });
    }
};

TEST_F(LoggedInTest, ASaveThatCantBeReadJustNowIsNoNewPlayers) {
    start([this] { lockSave(device); });
    EXPECT_FALSE(data->isNew());
    EXPECT_THAT(std::exchange(errors, {}), testing::Contains(HasSubstr("kvl.json can't be read")));
    expectNothingIsLost();
}

TEST_F(LoggedInTest, ASliceThatCantBeReadIsNotWritten) {
    start([this] { context->set<platform::Stores>(make<ShutSecrets>(device.files, device.time)); });
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre("shut"));
    expectNothingIsLost();
}

TEST_F(LoggedInTest, ASaveThatIsAskedForDuringASaveFollowsIt) {
    class BusySecrets : public platform::FileStores {
    public:
        using FileStores::FileStores;
        Callback<> onSet;
        bool setSecret(std::string_view, const Value&) override {
            std::exchange(onSet, {})();
            return true;
        }
    };
    play([this] {
        const auto stores = make<BusySecrets>(device.files, device.time);
        stores->onSet = always([this] {
            data->diamondCount = 5;
            data->write();
        });
        context->set<platform::Stores>(stores);
        data->write();
    });
    play([] {});
    EXPECT_EQ(saved("diamondCount"), Value(5));
}

}  // namespace
}  // namespace game
