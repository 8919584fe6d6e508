#include <gmock/gmock.h>

#include "game/kit/resources/BaseFilesSaver.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

struct PlainSaver : BaseFilesSaver {
    using BaseFilesSaver::saveFile;
};

TEST(BaseFilesSaverTest, LosesNoFileToTheNextOneOrToItsOwnEnd) {
    TestGame game;
    game.start();
    Ref<PlainSaver> saver;
    std::vector<std::string> saved;
    game.play([&] {
        saver = make<PlainSaver>();
        saver->successFileSaved.addListener(
            always([&](Object*, const std::string& file) { saved.push_back(file); }));
        saver->saveFile("first.csv", "1");
        saver->saveFile("second.csv", "2");
    });
    game.wait(0.1);
    game.play([&] {
        saver->saveFile("last.csv", "3");
        saver->destroy();
    });
    game.wait(0.1);
    EXPECT_THAT(saved, testing::UnorderedElementsAre("first.csv", "second.csv"));
    EXPECT_EQ(game.device.files->read(platform::Root::STORAGE, "last.csv"), "3");
}

}  // namespace
}  // namespace game
