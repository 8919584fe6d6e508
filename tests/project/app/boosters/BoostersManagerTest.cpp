/*
 * Feeds server records to syncItems and reads back both the player's boosters and the update meant
 * for the server. Each test starts a fresh game, so the first record it syncs meets a new install
 * with its starting stock of 2, 2, 2, 2 and 3, 3, 3.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/app/boosters/BoostersDataVO.h"
#include "project/app/boosters/BoostersManager.h"
#include "project/screen/ScreenManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;

class BoostersManagerTest : public testing::Test {
protected:
    BoostersManagerTest() { game.start(); }

    /// The server's record of the player comes; gives what is to be written back to it.
    std::string sync(const char* player) {
        Value update = Value::record();
        // The update is filled by reference and read right after, so play has to run the job
        // before it returns.
        game.play([&] { Application::instance()->boostersManager->syncItems(*parseJson(player), update); });
        return toJson(update);
    }
    /// Bombs, cross bombs, colour bombs, mittens, and those for the start: moves, vertical, horizontal.
    std::vector<int> boosters() {
        BoostersDataVO now;
        game.play([&] { now = BoostersDataVO::getCurrentBoostersState(); });
        return {now.bomb,        now.cross,          now.color,           now.mitten,
                now.bonus_moves, now.bonus_vertical, now.bonus_horizontal};
    }

    TestGame game;
};

TEST_F(BoostersManagerTest, ANewInstallTakesWhatTheServerHasAndThenNeverAgain) {
    // Kinds that the record leaves out become 0 and do not keep their starting stock.
    sync(R"({"boosters": {"bomb": 5, "mitten": 1, "bonus_moves": 4}})");
    EXPECT_THAT(boosters(), ElementsAre(5, 0, 0, 1, 4, 0, 0));
    game.play([] { Application::instance()->data->setBomb1Count(9); });
    sync(R"({"boosters": {"bomb": 5, "mitten": 1, "bonus_moves": 4}})");
    EXPECT_THAT(boosters(), ElementsAre(9, 0, 0, 1, 4, 0, 0)) << "whatever has become of the push";
}

TEST_F(BoostersManagerTest, AServerWithoutACopyTakesNothingAway) {
    // A bomb count of 0 alone is treated like no copy at all; otherwise it would wipe out the
    // starting stock.
    for (const char* player :
         {"{}", R"({"boosters": null})", R"({"boosters": {}})", R"({"boosters": {"bomb": 0}})"}) {
        sync(player);
        EXPECT_THAT(boosters(), ElementsAre(2, 2, 2, 2, 3, 3, 3)) << player;
    }
}

TEST_F(BoostersManagerTest, GiftsComeOnTopOfWhatTheServerHas) {
    // The bombs come to 5 - 7 = -2 and stop at 0, the cross bombs to 0 + 3 = 3. All four gift
    // counters go back as 0, even the two that were not sent, so that no gift is given twice.
    EXPECT_EQ(sync(R"({"boosters": {"bomb": 5}, "extraB1": -7, "extraB2": 3})"),
              R"({"extraB1":0,"extraB2":0,"extraB3":0,"extraB4":0})");
    EXPECT_THAT(boosters(), ElementsAre(0, 3, 0, 0, 0, 0, 0));
    game.wait(1);
    game.play([] {
        EXPECT_THAT(Application::instance()->screenManager->currentScreen->getDialogClassesNames(),
                    ElementsAre("BatchDialog"));
    });
}

}  // namespace
}  // namespace game
