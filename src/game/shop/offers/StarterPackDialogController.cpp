#include "game/shop/offers/StarterPackDialogController.h"

#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

bool StarterPackDialogController::tryToShowDialog(bool onlyForBGroup) {
    const Application* app = Application::instance();
    const Value pack = app->starterPacksManager->getCurrentCanBeShownStarterPack();
    if (pack.isNone() || (onlyForBGroup && pack["group"].text() != "B")) return false;
    app->screenManager->currentScreen->addDialog(make<StarterPackDialog>());
    return true;
}

}  // namespace game
