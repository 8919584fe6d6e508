#include <gtest/gtest.h>
#include <set>
#include <sys/mman.h>

#include "core/Context.h"
#include "platform/FileStores.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/fake/FakePlatform.h"
#include "tests/platform/KilledProgram.h"
#include "tests/platform/TemporaryFolder.h"

namespace platform {
namespace {

constexpr const char* FIRST_PACK = "kvl_newpack1";
constexpr int DIAMONDS = 20;

enum class Step { NONE, BOUGHT, GRANTED, SAVED, FINISHED };

/// The last step of a purchase, which can still be read when its program has been killed.
class Trail {
public:
    Trail() = default;
    Trail(const Trail&) = delete;
    Trail& operator=(const Trail&) = delete;
    ~Trail() { ::munmap(_last, sizeof(Step)); }

    Step last() const { return *_last; }
    void pass(Step step) const {
        *_last = step;
        ::getppid();  // a call of the system, before which the program can be killed
    }

private:
    Step* const _last = static_cast<Step*>(
        ::mmap(nullptr, sizeof(Step), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
};

/// A player who takes what was bought as a game has to: goods and transaction reach the disk in one save, and
/// only then the shop may forget the purchase.
class Player : public core::Object {
public:
    Player(Shop* shop, Store* save, const Trail& trail) : _shop(shop), _save(save), _trail(trail) {}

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
        _trail.pass(Step::BOUGHT);
        _taken.push_back(purchase);
        Value transactions = stored("transactions");
        if (transactions.find(purchase.transaction)) return;
        transactions[purchase.transaction] = true;
        _save->set("diamonds", diamonds() + DIAMONDS);
        _save->set("transactions", std::move(transactions));
        _trail.pass(Step::GRANTED);
    }

    /// Once, at the end of whatever the game was doing.
    void save() {
        if (_taken.empty()) return;
        const auto finish = [this, taken = std::exchange(_taken, {})](bool isWritten) {
            if (!isWritten) return;
            _trail.pass(Step::SAVED);
            for (const Purchase& purchase : taken) _shop->finish(purchase);
            _trail.pass(Step::FINISHED);
        };
        _save->flushLater(core::on(this, finish));
    }

    const core::Ref<Shop> _shop;
    const core::Ref<Store> _save;
    const Trail& _trail;
    std::vector<Purchase> _taken;
};

/// One run of the program on a device whose files lie on the disk.
class Program {
public:
    Program(const std::string& folder, const Trail& trail) : _device(makeFakePlatform(_context)) {
        _device.prompt->answers = {{"Test store", "Buy"}};
        const auto files = core::make<DesktopFiles>(".", folder);
        stores = core::make<FileStores>(files, _device.time);
        shop = core::make<FakeShop>(_device.time, _device.prompt, stores, _device.device, _device.telemetry);
        _context.enter([&] { player = core::make<Player>(shop, stores->open("save"), trail); });
        play();
    }

    void buy() {
        shop->load({FIRST_PACK});
        play();
        shop->buy(FIRST_PACK, "");
        play();
    }

    void play() {
        for (int turn = 0; turn < 5; ++turn) _device.time->advance(200);
    }

private:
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
    std::set<Step> killedAfter;
    for (long calls = 0, call = 0; call != NO_CALL; ++calls) {
        SCOPED_TRACE(testing::Message() << "killed before call " << calls);
        const TemporaryFolder folder;
        const Trail trail;
        call = killBeforeCall(static_cast<int>(calls), [&] { Program(folder.path(), trail).buy(); });
        const Step last = trail.last();
        if (call != NO_CALL) killedAfter.insert(last);

        // The second start finds on the disk what the first one has put right.
        for (int start = 0; start < 2; ++start) {
            const Program next(folder.path(), trail);
            // The money is gone a moment before the game hears of it.
            const int purchases = last == Step::NONE ? next.paid() : 1;
            EXPECT_EQ(next.paid(), purchases);
            EXPECT_EQ(next.player->diamonds(), DIAMONDS * purchases);
            EXPECT_TRUE(next.shop->unfinished().empty());
        }
    }
    EXPECT_EQ(killedAfter, (std::set{Step::NONE, Step::BOUGHT, Step::GRANTED, Step::SAVED, Step::FINISHED}));
}

TEST(PurchaseTest, WhatCannotBeSavedStaysWithTheShop) {
    const TemporaryFolder folder;
    const Trail trail;
    {
        Program first(folder.path(), trail);
        std::filesystem::create_directories(folder / "stores/save.json/in the way");
        std::filesystem::create_directories(folder / "stores/save.json.before/in the way");
        first.buy();
        first.shop->reportUnfinished();
        first.play();
        EXPECT_EQ(first.player->diamonds(), DIAMONDS) << "though it was reported twice";
        EXPECT_EQ(first.shop->unfinished().size(), 1);
    }
    for (const char* name : {"stores/save.json", "stores/save.json.before"})
        std::filesystem::remove_all(folder / name);
    const Program next(folder.path(), trail);
    EXPECT_EQ(next.player->diamonds(), DIAMONDS);
    EXPECT_TRUE(next.shop->unfinished().empty());
}

}  // namespace
}  // namespace platform
