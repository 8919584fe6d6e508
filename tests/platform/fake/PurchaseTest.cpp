#include <gtest/gtest.h>

#include "core/Context.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/KilledProgram.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

constexpr const char* PACK = "kvl_newpack1";
constexpr int DIAMONDS = 20;

/// A player who takes what was bought as a game has to: goods and transaction reach the disk in one save, and
/// only then the shop may forget the purchase.
class Player : public core::Object {
public:
    Player(Shop* shop, Store* save) : _shop(shop), _save(save) {}

    void build() override {
        core::Context::current().leaving.addListener(core::on<&Player::save>(this));
        _shop->listenToPurchases(core::on<&Player::take>(this));
    }

    int diamonds() const { return stored("diamonds").integer(); }

private:
    Value stored(const char* key) const {
        const Value* value = _save->find(key);
        return value ? *value : Value();
    }

    void take(const Purchase& purchase) {
        _taken.push_back(purchase);
        Value transactions = stored("transactions");
        if (transactions.find(purchase.transaction)) return;
        transactions[purchase.transaction] = true;
        _save->set("diamonds", diamonds() + DIAMONDS);
        _save->set("transactions", std::move(transactions));
    }

    /// Once, at the end of whatever the game was doing.
    void save() {
        if (_taken.empty()) return;
        const auto finish = [this, taken = std::exchange(_taken, {})](bool isWritten) {
            for (const Purchase& purchase : taken)
                if (isWritten) _shop->finish(purchase);
        };
        _save->flushLater(core::on(this, finish));
    }

    const core::Ref<Shop> _shop;
    const core::Ref<Store> _save;
    std::vector<Purchase> _taken;
};

/// One run of the program on a device whose files lie on the disk.
class Program {
public:
    explicit Program(const std::string& folder) : _device(makeFakePlatform(_context)) {
        _device.prompt->answers = {{"Test store", "Buy"}};
        const auto files = core::make<DesktopFiles>(".", folder);
        stores = core::make<FileStores>(files, _device.time);
        shop = core::make<FakeShop>(_device.time, _device.prompt, stores, _device.device, _device.telemetry);
        _context.enter([&] { player = core::make<Player>(shop, stores->open("save")); });
        play();
    }

    void buy() {
        shop->load({PACK});
        play();
        shop->buy(PACK, "");
        play();
    }

private:
    void play() {
        for (int turn = 0; turn < 5; ++turn) _device.time->advance(200);
    }

    core::Context _context;
    const FakePlatform _device;

public:
    /// How often money was taken.
    int paid() const {
        const Value* count = stores->open("shop")->find("count");
        return count ? count->integer() : 0;
    }

    core::Ref<Stores> stores;
    core::Ref<FakeShop> shop;
    core::Ref<Player> player;
};

TEST(PurchaseTest, WhatWasPaidForIsThereOnceWheneverTheProgramEnds) {
    int calls = 0, unpaid = 0;
    for (long call = 0; call != NO_CALL; ++calls) {
        const TemporaryFolder folder;
        call = killBeforeCall(calls, [&] { Program(folder.path()).buy(); });
        const Program next(folder.path());
        EXPECT_EQ(next.player->diamonds(), DIAMONDS * next.paid()) << "killed before call " << calls;
        EXPECT_TRUE(next.shop->unfinished().empty()) << "killed before call " << calls;
        if (next.paid() == 0) ++unpaid;
        if (call == NO_CALL) {
            EXPECT_EQ(next.paid(), 1);
        }
    }
    EXPECT_GT(unpaid, 0);
    EXPECT_GT(calls, unpaid + 10) << "it was killed between paying and finishing";
}

}  // namespace
}  // namespace platform
