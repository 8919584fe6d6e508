/*
 * Presses each button of the two cheat dialogs in a running game and then tries to get back to a
 * quiet map. pressEachButton() opens a new dialog for each button, comeBackToMap() closes what it
 * has brought about, and followLesson() helps where the back key does nothing. The game isn't
 * reset in between, so later buttons meet what earlier ones left.
 */
#include "game/events/collection/CollectionCheatDialogs.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "tests/game/events/collection/CollectionPlayer.h"

namespace game {
namespace {

std::vector<std::string> labelsIn(const Group* group) {
    std::vector<std::string> labels;
    for (int i = 0; i < group->childCount(); ++i)
        if (const auto* button = dynamic_cast<const LargeButton*>(group->childAt(i)))
            labels.push_back(button->txtWithShadow()->text());
    return labels;
}

/// The owl and each lesson leave only one thing to tap.
void followLesson(TestGame& game) {
    for (const char* name : {"go on", "collection_icon", "page 1", "crowns"}) {
        // tap() throws when it finds nothing of that name; then the next one gets its turn.
        try {
            return game->tap(name);
        } catch (const Error&) {
        }
    }
}

void comeBackToMap(TestGame& game) {
    const LevelPack* map = LevelPack::current();
    const auto isBusy = [map] { return map->isHaveActiveDialogs() || map->dialogsQueueLock.isHeld(); };
    for (int time = 0; time < 8 && isBusy(); ++time) {
        tapOn(game);
        const size_t dialogs = map->dialogs().size();
        game->pressBack();
        game.wait(1);
        // As many dialogs as before means that the back key had no effect.
        if (isBusy() && map->dialogs().size() == dialogs) followLesson(game);
        game.wait(1);
    }
    EXPECT_FALSE(isBusy());
}

template <typename Cheats>
void pressEachButton(TestGame& game) {
    // The real count is known once the first dialog is open.
    for (size_t index = 0, count = 1; index < count; ++index) {
        const auto dialog = make<Cheats>();
        showDialog(app(), dialog);
        game.wait(1);
        const std::vector<std::string> labels = labelsIn(dialog->panel());
        count = labels.size();
        SCOPED_TRACE(labels.at(index));
        game->tap(labels[index]);
        game.wait(1);
        if (!dialog->isDisposed()) dialog->forceClose();
        EXPECT_NO_THROW(comeBackToMap(game));
        EXPECT_TRUE(game.takeErrors().empty());
    }
}

MAP_TEST(CollectionCheatsTest, EachButtonOfTheDevelopersLeavesAGameThatCanBePlayed) {
    haveAlbum(game);
    knowAlbum();
    game.show<LevelPack>();
    pressEachButton<CollectionSetsCheatDialog>(game);
    pressEachButton<CollectionCheatsDialog>(game);
}

}  // namespace
}  // namespace game
