/*
 * Follows one small record through the data service, from its defaults to a saved value that a
 * second start of the game reads back.
 */
#include "project/util/localData/LocalDataService.h"
#include "tests/project/state/SavedGame.h"

namespace game {
namespace {

struct Journey {
    int day = 1;
    static constexpr auto fields = record<&Journey::day>();
};

class LocalDataServiceTest : public SavedGame {};

TEST_F(LocalDataServiceTest, KeepsARecordUnderItsTypesName) {
    start();
    play([this] {
        EXPECT_EQ(make<LocalDataService>()->loadVOByClass<Journey>().day, 1);
        // Writes everything out, so that a record created by merely loading it would show up
        // below.
        data->write();
    });
    EXPECT_TRUE(saved("save_kvl_Journey").isNone()) << "looking leaves no trace";
    play([] { make<LocalDataService>()->saveVO(Journey{5}); });
    EXPECT_EQ(saved("save_kvl_Journey")["day"], Value(5));
    start();
    play([] { EXPECT_EQ(make<LocalDataService>()->loadVOByClass<Journey>().day, 5); });
}

}  // namespace
}  // namespace game
