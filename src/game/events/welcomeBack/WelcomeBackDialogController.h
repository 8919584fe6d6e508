#pragma once
#include "game/events/common/RewardOnMap.h"

namespace game {

/// Gives the gift and shows it.
class WelcomeBackDialogController : public RewardFlow {
public:
    // The map's row.
    static bool isDue();
    static bool tryToShowDialog(Owner& map);

private:
    void onStart() override;
    static Ref<BoostersModel> giveGift();
};

}  // namespace game
