#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

class FacebookConnectController;
class NewSettingsDialog;

/// Shows the settings, and does what their buttons say. It completes when they have closed.
class SettingsDialogController : public BaseDialogViewController {
public:
    /// The settings close then; what follows has to outlive them.
    EventSender<> accountDeletionClicked{this};

private:
    void onStart() override;
    void switchLanguage();
    void switchConnection();
    void showSupport();
    void showPrivacyOptions();
    void onNoInternet();
    void refreshButtons();

    Weak<NewSettingsDialog> _dialog;
    Ref<FacebookConnectController> _connecting;
};

}  // namespace game
