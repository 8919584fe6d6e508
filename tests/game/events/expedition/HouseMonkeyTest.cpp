#include "tests/game/events/expedition/HousePlayer.h"
#include "tests/support/MonkeyRun.h"

namespace game {
namespace {

/// With a block that is won, the last one, or a fresh house; early and late in the campaign.
TEST(HouseMonkeyTest, BreaksNothingButIce) {
    constexpr int LEVELS[] = {31, 300};
    int turn = setting("MONKEY_FIRST", 1);
    const auto prepare = [&](TestGame& game) {
        game.start();
        game.settle();
        game.playThrough([&] {
            findTheHouse(game);
            playUpTo(LEVELS[turn % 2]);
            if (turn % 3 > 0) {
                openRooms(turn % 3 == 1 ? std::vector{4, 8, 5, 9} : roomsBut(ExpeditionGrid::CHEST));
                winBlock(turn % 3 == 1 ? 13 : ExpeditionGrid::CHEST);
            }
            theExpedition()->enter();
            appData()->write();
        });
        game.show<ExpeditionLocationScreen>();
        ++turn;
    };
    runMonkey(prepare, [] {
        if (appData()->diamondCount < 0) throw Error("The player is in debt");
    });
}

}  // namespace
}  // namespace game
