#pragma once
#include "core/Record.h"
#include "game/app/saves/LongPast.h"

namespace game {

/// How many adverts were watched for a reward.
struct RewardedAdsSaveData {
    core::Date lastWatchRewardedAdDate1 = LONG_PAST;
    int rvLevelMapCount = 0, rvPreDefeatCount = 0;  // on that day
    int rvTotalCount = 0;
    core::Value fortuneNewData = core::Value::record();  // the fortune wheel's own

    static constexpr auto fields =
        core::record<&RewardedAdsSaveData::lastWatchRewardedAdDate1, &RewardedAdsSaveData::rvLevelMapCount,
                     &RewardedAdsSaveData::rvPreDefeatCount, &RewardedAdsSaveData::rvTotalCount,
                     &RewardedAdsSaveData::fortuneNewData>();
};

}  // namespace game
