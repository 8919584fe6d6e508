/*
 * Checks the level editor's gifts through their tools: turning a long one moves the cells it
 * covers, and selecting and removing do just that.
 */
#include "game/board/obstacles/EditorGift.h"
#include "tests/game/board/BoardTest.h"

namespace game {
namespace {

using EditorGiftTest = BoardTest;
using testing::ElementsAre;

TEST_F(EditorGiftTest, OnlyALongOneIsTurnedByTheKeyAndItsCellsFollow) {
    const Ref<EditorGift> gift = make<EditorGift>(Cell{1, 2}, 4, 0), square = make<EditorGift>(Cell{}, 2, 1);
    EXPECT_THAT(gift->points(), ElementsAre(Cell{1, 2}, Cell{2, 2}));
    // Made with 0, it goes on to 2 just as it does from 1, and then runs round through 3, 1 and 2.
    for (const int rotation : {2, 3, 1, 2}) {
        gift->use(EditorGift::Tool::TURN);
        EXPECT_EQ(gift->rotateNum(), rotation);
    }
    EXPECT_THAT(gift->points(), ElementsAre(Cell{1, 2}, Cell{1, 3}));
    square->use(EditorGift::Tool::TURN);
    EXPECT_EQ(square->rotateNum(), 1);
    free(gift), free(square);
}

TEST_F(EditorGiftTest, ItIsSelectedAndRemoved) {
    const Ref<EditorGift> gift = make<EditorGift>(Cell{}, 3, 1);
    int removals = 0;
    gift->removeEvent.addListener(always([&] { ++removals; }));
    gift->use(EditorGift::Tool::SELECT);
    EXPECT_TRUE(gift->isSelected());
    gift->hideButtons();
    EXPECT_FALSE(gift->isSelected());
    // NONE comes before REMOVE to show that it removes nothing: the count is still 1 at the end.
    gift->use(EditorGift::Tool::NONE);
    gift->use(EditorGift::Tool::REMOVE);
    EXPECT_EQ(removals, 1);
    free(gift);
}

}  // namespace
}  // namespace game
