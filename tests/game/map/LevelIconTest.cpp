#include "game/map/strip/LevelIconView.h"
#include "tests/game/map/MapTest.h"
#include "tests/support/Sight.h"

namespace game {
namespace {

MAP_TEST(LevelIconTest, ShowsTheStarsOfItsLevel) {
    playUpTo(3);
    enter();
    for (const int level : {1, 2, 3}) {
        appData()->stars.at(level - 1) = level;
        const Ref icon = make<LevelIconView>(level);
        EXPECT_EQ(inventoryOf(icon->content()).count("star_little"), level);
        free(icon);
    }
}

}  // namespace
}  // namespace game
