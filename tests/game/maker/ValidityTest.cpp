#include <gmock/gmock.h>

#include "core/Text.h"
#include "tools/levels/LevelText.h"
#include "tools/levels/Validity.h"

namespace levels {
namespace {

using testing::Contains, testing::HasSubstr;

/// Some rows in the middle of a field that is sound.
LevelData levelWith(std::string_view head, std::string_view rows) {
    constexpr const char* FIELD = "\n ooooooo \n ooooooo \n";
    return readLevel(core::join("stars 1 2 3 goals 1:10 ", head, FIELD, rows, FIELD));
}

TEST(Validity, PassesWhatCanBePlayed) {
    const std::pair<const char*, const char*> cases[] = {
        {"", "ooooooo"},
        {"", "oIIoIIo"},
        {"", "....... \n ooooooo"},
        {"falling item 2 3 5 1", "oDoWoDo"},
        {"goals cookies", "K.ooooo \n ..ooooo"},
        {"", "oooDooo \n ooooooo ...h... \n ooo.ooo"},
        {"falling bubbles 9 0 0 0", "ooooooo ...g..."},
        {"goals snow", "..ooooo \n o.ooooo 1...... \n ..ooooo"},
        {"colours 1 2 3 4 9 goals 10:5", "oMomooo ......c"}};
    for (auto [head, rows] : cases) EXPECT_THAT(faultsOf(levelWith(head, rows)), testing::IsEmpty()) << rows;
}

TEST(Validity, RefusesWhatWouldStarveHideOrMiscount) {
    const struct {
        const char *head, *rows, *fault;
    } cases[] = {{"goals 2:1 3:1 4:1", "oooCooo", "more than four goals"},
                 {"percents 1 2 3", "ooooooo", "must be scores"},
                 {"stars 1 3 3", "ooooooo", "don't rise"},
                 {"colours 1 2 3 3", "ooooooo", "four to six"},
                 {"goals 6:5", "ooooooo", "colour never falls"},
                 {"", "oooBooo", "that it wants never falls"},
                 {"colours 1 3 4 5", "ooGrooo \n G = garland 2", "that it wants never falls"},
                 {"", "o222ooo", "A line stands ready"},
                 {"", "ooIIIoo", "No pieces come to the cell at row 3, column 3"},

                 {"", "ooo.ooo \n oo.o.oo ...1... \n ooooooo \n ooo.ooo", "No line runs"},
                 {"", "<oooooo", "open side is shut"},
                 {"", "oooDooo \n ooo.ooo", "An item may get stuck at row 2, column 3"},
                 {"falling item 1 1 1 1", "Doooooo \n oooooIo", "An item may get stuck at row 2, column 5"},
                 {"", "oDooooo \n oo.o.oo \n oo...oo", "An item may be caught at row 3, column 3"},
                 {"", "oooDooo ...h...", "stands on an exit"},
                 {"goals cookies", ".oooooo \n K.ooooo \n o.ooooo \n ..ooooo",
                  "A cookie may end beside no line at row 4, column 0"},
                 {"", ".oooooo \n o.ooooo ....... b...... \n ..ooooo",
                  "A bubble may end where no line runs at row 3, column 0"},
                 {"falling item 2 3 5 1", "ooooooo", "no chimneys"},
                 {"falling cookies 2 3 5 0", "ooooooo", "has no room"},
                 {"", "ooooooo ...g...", "bubbles that are no goal"},
                 {"", "oooIooo ...1...", "can't be cleared"},
                 {"", "oooCooo ....... ...1...", "lock or bubble on an object"},
                 {"", "oooQooo ....c..", "wipe the chocolate"},
                 {"", "oooQooo ....... b......", "never comes back"},
                 {"", "oooAooo", "Cones are no goal"},
                 {"goals 10:3", "ooooooo", "needs cups"},
                 {"goals 38:3", "oxxoooo", "need a propagator"},
                 {"", "oMoooMo", "no place to jump"},
                 {"", "oooSooo ....1..", "A sock takes"},
                 {"", "ooo0ooo", "invisible"}};
    for (auto [head, rows, fault] : cases)
        EXPECT_THAT(faultsOf(levelWith(head, rows)), Contains(HasSubstr(fault))) << rows;
}

TEST(Validity, RefusesAnIslandThatNoCrossBombReaches) {
    EXPECT_THAT(faultsOf(readLevel("oooo.. \n oooo.. \n oooo.. \n .....o")),
                Contains(HasSubstr("Not even a bomb")));
}

TEST(Validity, RefusesListsThatNoTextCouldGive) {
    const std::pair<OtherTileData, const char*> cases[] = {
        {{PlacedType::BAG, 2, 1}, "overlap"},
        {{PlacedType::BUBBLE, 2, 5}, "overlap"},
        {{PlacedType::BAG, 2, 3}, "has no cell"},
        {{PlacedType::APPLE_PIE, 4, 6}, "lacks its part"},
        {{PlacedType::GIFT, 0, 0, 2, 1}, "isn't under snow"}};
    for (const auto& [piece, fault] : cases) {
        LevelData level = levelWith("", "oCo.ooo ....... .....b.");
        level.otherTilesData.push_back(piece);
        EXPECT_THAT(faultsOf(level), Contains(HasSubstr(fault)));
    }
}

}  // namespace
}  // namespace levels
