/*
 * Opens the settings dialog and carries out what its events ask for: audio, language, connection,
 * support, privacy. The dialog only reports taps, so after a change this controller has it redraw
 * its buttons from the saved data. Changes that finish later, such as a login or logout, come back
 * as events that lead to the same redraw. Account deletion is passed on to the owner.
 */
#include "game/profile/settings/SettingsDialogController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/kit/dialogs/NoInternetDialogController.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/profile/connect/FacebookConnectController.h"
#include "game/profile/connect/SaveProgressModel.h"
#include "game/profile/settings/AudioSettings.h"
#include "game/profile/settings/ContactSupportDialog.h"
#include "game/profile/settings/NewSettingsDialog.h"

namespace game {

void SettingsDialogController::onStart() {
    const Ref dialog = make<NewSettingsDialog>();
    _dialog = dialog;
    listen(dialog->languageClicked, on<&SettingsDialogController::switchLanguage>(this));
    // The switches are registered before the redraw in the loop below, which listens to the same
    // two events; the redraw has to find the new muted flag already stored.
    listen(dialog->soundClicked, AudioSettings::switchSound);
    listen(dialog->musicClicked, AudioSettings::switchMusic);
    listen(dialog->fbClicked, on<&SettingsDialogController::switchConnection>(this));
    listen(dialog->supportClicked, on<&SettingsDialogController::showSupport>(this));
    listen(dialog->privacyPolicyClicked, on<&SettingsDialogController::showPrivacyOptions>(this));
    listen(dialog->accountDeletionClicked, [this] { accountDeletionClicked.dispatch(); });
    for (EventSender<>* change :
         {&dialog->soundClicked, &dialog->musicClicked, &appData()->languageIsChangedEvent,
          &SaveProgressModel::getInstance()->refreshButtonsEvent})
        listen(*change, on<&SettingsDialogController::refreshButtons>(this));
    addDialog(dialog);
}

void SettingsDialogController::refreshButtons() {
    // The language and progress events belong to objects that outlive the dialog, so they may
    // arrive when it has gone.
    if (_dialog && !_dialog->isDisposed()) _dialog->refreshButtons();
}

void SettingsDialogController::switchLanguage() {
    appData()->setCurrLangNum(appData()->currLangNum() + 1);
    appData()->write();
    // The number has to be set before this, because the redraw that the event starts reads it for
    // the language button.
    appData()->languageIsChangedEvent.dispatch();
    _dialog->updateDialogTitle();
}

void SettingsDialogController::switchConnection() {
    // These are the same two conditions by which the dialog chooses between logout and connect.
    // With both connections present, a tap ends the Facebook one first.
    if (appData()->isFacebookConnected) {
        // Listening starts before the logout, so an event sent during the call isn't missed.
        listen(app()->fbManager->facebookLogoutEvent, on<&SettingsDialogController::refreshButtons>(this));
        SaveProgressModel::getInstance()->facebookLogOut();
    } else if (app()->appleSignIn->isSignedIn()) {
        SaveProgressModel::getInstance()->appleDisconnectHandler();
    } else {
        // An earlier attempt is dropped, so repeated taps leave one connecting controller.
        free(_connecting);
        _connecting = own(make<FacebookConnectController>());
        listen(_connecting->connected, on<&SettingsDialogController::refreshButtons>(this));
        _connecting->start();
    }
}

/// It takes a moment to appear, and a second tap may come before it.
void SettingsDialogController::showSupport() {
    if (!app()->screenManager->currentScreen->isHaveDialogByClass<ContactSupportDialog>())
        showDialog<ContactSupportDialog>(this, ContactSupportDialog::LOCATION_SETTINGS);
}

void SettingsDialogController::showPrivacyOptions() {
    appData()->availableToLogSteps = false;
    appData()->write();
    listen(app()->privacyManager->noInternetConnection, on<&SettingsDialogController::onNoInternet>(this));
    app()->privacyManager->showPrivacyOptionsToUser();
}

void SettingsDialogController::onNoInternet() {
    // Each tap on privacy listens anew, so the listener is taken off once it has fired.
    stopListening(app()->privacyManager->noInternetConnection);
    addController(make<NoInternetDialogController>());
}

}  // namespace game
