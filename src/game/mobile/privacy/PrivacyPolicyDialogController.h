#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

/// Shows the privacy notice as soon as there are a screen and the pictures for it. The only way on is to
/// agree.
class PrivacyPolicyDialogController : public BaseDialogViewController {
public:
    /// The acceptance is saved, and the notice is still up.
    EventSender<> accepted{this};

protected:
    void onStart() override;

private:
    void show();
    void onAgreed(Object* notice);
};

}  // namespace game
