#pragma once
#include "game/events/common/RewardOnMap.h"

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

/// What was earned, but never shown: nothing new, and behind it all that the album owes.
class CollectionEarnedFlow : public RewardOnMap {
public:
    CollectionEarnedFlow();
};

}  // namespace game
