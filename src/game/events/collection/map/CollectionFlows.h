#pragma once
#include "game/kit/flows/BaseDialogViewController.h"
#include "game/rewards/BoostersModel.h"

namespace game {

/// The first items are given, the owl tells of them, and they are shown. Who has never had an album is led on
/// to it.
class CollectionWelcomeFlow : public BaseViewController {
    void onStart() override;
    void onDialogClosed();
    void teach();

    Ref<BoostersModel> _reward;
};

/// The map gets dark but for the album, until that is opened, or is gone.
class CollectionIconLesson : public BaseViewController {
    void onStart() override;
    void onIconGone();
};

/// What was earned, but never shown. A dialog that nobody sees keeps others away meanwhile.
class CollectionEarnedFlow : public BaseDialogViewController {
    void onStart() override;
};

}  // namespace game
