#pragma once
#include "game/app/Application.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/rewards/BoostersModel.h"

/// What everybody does who takes part in the events, without their screens.
namespace game {

template <typename T>
T& the() {
    return *T::getInstance();
}

/// The counters of the screen wait for a flight that nobody watches.
inline void take(const Ref<BoostersModel>& reward) {
    if (reward) reward->updateCounters();
}

/// As far as the lights or keys go.
inline void buyUpgrades(BuildEventManager& event) {
    while (const auto* next = event.upgrades().next()) {
        const auto bought = buildPurse()->buy(next->id);
        if (!bought) break;
        take(bought->present);
    }
}

inline void takeFreeSpins() {
    auto& wheel = the<FortuneWheelManager>();
    for (const int step : {FortuneWheelData::WOOD, FortuneWheelData::SILVER, FortuneWheelData::GOLD})
        while (wheel.rules().hasFreeSpin(step)) {
            wheel.swapWheelState(step);
            wheel.spin(wheel.config().prizesOf(step),
                       on(app(), [](const std::optional<FortuneSpin>& spin) { take(spin.value().reward); }));
        }
}

}  // namespace game
