#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/flows/BaseDialogViewController.h"
#include "game/rewards/BoostersModel.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

/// A step that shows on the map what the player has been given already. A dialog that nobody sees keeps the
/// map's others waiting meanwhile.
class RewardFlow : public BaseDialogViewController {
protected:
    void show(BoostersModel* reward, const RewardStage& stage = {}) {
        const Ref<Dialog> blank = make<Dialog>();
        addDialog(blank);
        const auto effect = make<RewardEffectController>(reward, stage);
        effect->completed().addListener(on<&Dialog::forceClose>(blank.get()));
        addController(effect);
    }
};

/// One that does nothing else.
class RewardOnMap : public RewardFlow {
public:
    explicit RewardOnMap(BoostersModel* reward, RewardStage stage = {})
        : _reward(reward), _stage(std::move(stage)) {}

private:
    void onStart() override { show(_reward, _stage); }

    Ref<BoostersModel> _reward;
    RewardStage _stage;
};

}  // namespace game
