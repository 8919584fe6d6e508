#include "game/app/Application.h"
#include "game/editor/SavedLevelDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(EditorGallery, LevelSaved) {
    app()->screenManager->currentScreen->addDialog(make<SavedLevelDialog>());
}

}  // namespace
}  // namespace game
