#include "game/profile/appeal/HelpUkraineDialogController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/profile/appeal/HelpUkraineDialog.h"
#include "game/profile/appeal/HelpUkraineDialogManager.h"

namespace game {

namespace {

void logAppeal(std::string_view what) { CloudLog::logDialogsShowing(what, "dialog_patriot"); }

}  // namespace

bool HelpUkraineDialogController::isDue() {
    return HelpUkraineDialogManager::getInstance()->isDialogEnabled() && !appData()->helpUkraineShown;
}

void HelpUkraineDialogController::onStart() {
    const Ref dialog = make<HelpUkraineDialog>();
    listen(dialog->helpClicked, on<&HelpUkraineDialogController::onHelpClicked>(this));
    addDialog(dialog);
    appData()->helpUkraineShown = true;
    appData()->write();
    logAppeal("show_dialog_patriot");
}

void HelpUkraineDialogController::onHelpClicked() {
    _wasButtonUsed = true;
    HelpUkraineDialogManager::getInstance()->openPage();
    logAppeal("btn_dialog_patriot");
}

void HelpUkraineDialogController::onCompleted() {
    if (!_wasButtonUsed) logAppeal("close_dialog_patriot");
    BaseDialogViewController::onCompleted();
}

}  // namespace game
