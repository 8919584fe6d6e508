#pragma once
#include "game/app/Singleton.h"

namespace game {

class PrivacyPolicyDialogController;

/// What the framework asks of this game.
class ProjectAPIConnector : public Singleton {
public:
    static ProjectAPIConnector* getInstance() { return singleton<ProjectAPIConnector>(); }

    /// When nothing else answers the back key, a level pauses, and elsewhere the game asks whether to leave.
    void listenToBackKey();

    /// Does nothing while the notice is up, or on its way.
    void showProjectPrivacyPolicyDialog();
    EventSender<> projectPrivacyPolicyAccepted{this}, projectPrivacyPolicyCompleted{this};

private:
    void handleAndroidBackButton();
    void onNoticeAccepted() { projectPrivacyPolicyAccepted.dispatch(); }
    void onNoticeCompleted();

    Ref<PrivacyPolicyDialogController> _notice;
};

}  // namespace game
