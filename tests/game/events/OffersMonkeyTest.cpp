#include "core/DateText.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

/// With all that the studio publishes: the wheel, the chest, and the machine or the sale.
TEST(OffersMonkeyTest, PlaysWhileAnOfferRuns) {
    constexpr int LEVELS[] = {9, 40, 300};
    constexpr const char* DAYS[] = {"2024-01-30T12:00Z", "2024-02-13T12:00Z"};
    int turn = setting("MONKEY_FIRST", 1);
    const auto prepare = [&](TestGame& game) {
        game.useLiveConfiguration();
        game.hasAdverts = true;
        game.device.time->setNow(core::parseDateText(DAYS[turn % 2]).milliseconds);
        game.start();
        game.play([&] {
            playUpTo(LEVELS[turn % 3]);
            appData()->write();
        });
        game.show<LevelPack>();
        ++turn;
    };
    runMonkey(prepare, [] {
        if (appData()->diamondCount < 0) throw Error("The player is in debt");
    });
}

}  // namespace
}  // namespace game
