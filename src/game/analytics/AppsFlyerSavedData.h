#pragma once
#include "core/Record.h"

namespace game {

/// What the attribution service was told, and is told only once.
struct AppsFlyerSavedData {
    bool firstCandyGiftOpen = false, secondCandyGiftOpen = false, thirdCandyGiftOpen = false;
    int fortuneSpinsCount = 0, firstBoosterUsedCount = 0;
    bool firstOpenLogged = false;

    static constexpr auto fields =
        core::record<&AppsFlyerSavedData::firstCandyGiftOpen, &AppsFlyerSavedData::secondCandyGiftOpen,
                     &AppsFlyerSavedData::thirdCandyGiftOpen, &AppsFlyerSavedData::fortuneSpinsCount,
                     &AppsFlyerSavedData::firstBoosterUsedCount, &AppsFlyerSavedData::firstOpenLogged>();
};

}  // namespace game
