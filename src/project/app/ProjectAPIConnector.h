#pragma once
#include "teskFramework/abstract/Singleton.h"

namespace game {

/// What the framework asks of this game.
class ProjectAPIConnector : public Singleton {
public:
    static ProjectAPIConnector* getInstance() { return singleton<ProjectAPIConnector>(); }

    /// The back key was pressed. What is on top has an action for it, or none: then a level pauses, and
    /// elsewhere the game asks whether to leave.
    void handleAndroidBackButton(const Callback<>& action);

private:
    void askToLeave();

    bool _isExitDialogOpened = false;
};

}  // namespace game
