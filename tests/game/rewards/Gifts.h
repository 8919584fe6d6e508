#pragma once
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

/// So many, of all that have a picture in turn: 1 bomb, 2 cross bombs, and so on.
inline std::vector<GiftData> assortedGifts(int count) {
    std::vector<GiftData> gifts;
    while (std::ssize(gifts) < count)
        for (const Bonus& bonus : Bonus::all())
            if (bonus.look.createIcon && std::ssize(gifts) < count)
                gifts.push_back({std::string(bonus.name), static_cast<int>(gifts.size()) + 1});
    return gifts;
}

inline Screen* shownScreen() { return app()->screenManager->currentScreen; }
inline Point screenMiddle() { return Point{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()} * 0.5; }

inline BoostersModel* rewardOf(const std::vector<GiftData>& gifts,
                               BoostersModel::PresentType type = BoostersModel::PRESENT_NONE) {
    return make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end()), type);
}

/// As a feature does it, in a flow that ends with the screen.
inline Ref<RewardEffectController> showReward(BoostersModel* reward, RewardStage stage = {}) {
    const Ref<RewardEffectController> effect = make<RewardEffectController>(reward, std::move(stage));
    shownScreen()->own(make<BaseViewController>())->addController(effect);
    return effect;
}

}  // namespace game
