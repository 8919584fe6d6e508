#include "game/app/Application.h"
#include "game/editor/SavedLevelDialog.h"
#include "game/editor/board/EditorScreen.h"
#include "game/editor/panel/SaveDialogs.h"
#include "game/editor/panel/SetPasswordDialog.h"
#include "game/editor/server/EditorApplication.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/Gallery.h"
#include "tools/levels/LevelText.h"

namespace game {
namespace {

void edit(TestGame& game, std::string_view text) {
    editorApp()->open({std::make_shared<LevelData>(levels::readLevel(text)), {}});
    game.show<EditorScreen>();
}

GALLERY_TEST(EditorGallery, NewLevel) { game.show<EditorScreen>(); }

GALLERY_TEST(EditorGallery, EveryPiece) {
    edit(game, R"(level 128 colours 1 2 3 4 5 goals 1:20
        .o12*+@9.  .12....c.  .b1......
        VWXYZCIAo  .........  .........
        DEkKQx0mo  hg.......  ..b.....3
        TTUUPPSBo  ......pp.  .........
        TTUUPP<Mo  ......pp.  .........
        34UUGrr5o  gc....2h.  z......2.
        o_oooo_oo  ..qQ2c.g.  .........
        ^>vo1oo_o  ..qQ.c1h.  ....z....
        .ooooooo.  .........  .........)");
    game->tap("backgrounds 6");
}

GALLERY_TEST(EditorGallery, OtherEndOfThePalettes) {
    game.show<EditorScreen>();
    game->tap("Scroll");
    game.wait(0.2);
    game->tap("other elements 17");
}

GALLERY_TEST(EditorGallery, Goals) {
    game.show<EditorScreen>();
    game->tap("task");
    game.wait(0.2);
}

GALLERY_TEST(EditorGallery, FoundErrors) {
    game.show<EditorScreen>();
    game->tap("play");
    game.wait(0.2);
}

GALLERY_TEST(EditorGallery, TestGroups) {
    game.show<EditorScreen>();
    game->tap("save As");
    game.wait(1);
}

GALLERY_TEST(EditorGallery, SaveAsAGuest) {
    game.show<EditorScreen>();
    game.open<GuestSaveAsDialog>();
}

GALLERY_TEST(EditorGallery, Password) {
    game.show<EditorScreen>();
    game.open<SetPasswordDialog>();
}

GALLERY_TEST(EditorGallery, Question) {
    game.show<EditorScreen>();
    game.open<EditorConfirmDialog>("Are You Shure ?", Callback<>(), true);
}

GALLERY_TEST(EditorGallery, LevelSaved) {
    app()->screenManager->currentScreen->addDialog(make<SavedLevelDialog>("success: It has number 7"));
}

GALLERY_TEST(EditorGallery, LevelNotSaved) {
    app()->screenManager->currentScreen->addDialog(make<SavedLevelDialog>("error: Wrong game ID!"));
}

}  // namespace
}  // namespace game
