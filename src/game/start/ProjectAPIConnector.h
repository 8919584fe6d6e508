#pragma once
#include "game/app/Singleton.h"

namespace game {

class PrivacyPolicyDialogController;

/// What the framework asks of this game.
class ProjectAPIConnector : public Singleton {
public:
    static ProjectAPIConnector* getInstance() { return singleton<ProjectAPIConnector>(); }

    /// The back key was pressed. What is on top has an action for it, or none: then a level pauses, and
    /// elsewhere the game asks whether to leave.
    void handleAndroidBackButton(const Callback<>& action);

    /// Does nothing while the notice is up, or on its way.
    void showProjectPrivacyPolicyDialog();
    EventSender<> projectPrivacyPolicyAccepted{this}, projectPrivacyPolicyCompleted{this};

private:
    void onNoticeAccepted() { projectPrivacyPolicyAccepted.dispatch(); }
    void onNoticeCompleted();

    Ref<PrivacyPolicyDialogController> _notice;
};

}  // namespace game
