/*
 * Opens the starter pack dialog on the current screen when a pack can be shown now, and reports
 * whether it did.
 */
#include "project/managers/starterPacks/StarterPackDialogController.h"

#include "project/app/Application.h"
#include "project/managers/starterPacks/StarterPacksManager.h"
#include "project/screen/ScreenManager.h"

namespace game {

bool StarterPackDialogController::tryToShowDialog(bool onlyForBGroup) {
    const Application* app = Application::instance();
    const Value pack = app->starterPacksManager->getCurrentCanBeShownStarterPack();
    // The group matters only when the caller asks for it: a pack of group "A" is then refused, but
    // shown otherwise.
    if (pack.isNone() || (onlyForBGroup && pack["group"].text() != "B")) return false;
    app->screenManager->currentScreen->addDialog(make<StarterPackDialog>());
    return true;
}

}  // namespace game
