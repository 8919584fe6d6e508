#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/flows/BaseDialogViewController.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

/// Shows what the player has been given already. A dialog that nobody sees keeps the map's others waiting
/// meanwhile.
class RewardOnMap : public BaseDialogViewController {
public:
    explicit RewardOnMap(BoostersModel* reward, RewardStage stage = {})
        : _reward(reward), _stage(std::move(stage)) {}

private:
    void onStart() override {
        const Ref<Dialog> blank = make<Dialog>();
        addDialog(blank);
        const auto effect = make<RewardEffectController>(_reward, _stage);
        effect->completed().addListener(on<&Dialog::forceClose>(blank.get()));
        addController(effect);
    }

    Ref<BoostersModel> _reward;
    RewardStage _stage;
};

}  // namespace game
