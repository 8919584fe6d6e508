#include "game/analytics/experiments/ABTestPlugIns.h"

#include "game/analytics/experiments/ABOneTestData.h"
#include "game/app/AppData.h"
#include "game/kit/tools/RandomUtil.h"

namespace game {

bool TestNewUserResolver::available(const ABOneTestData& test) const {
    return test.onlyForNewUsers && appData()->maxDoneLevel() == 0;
}

platform::Future<int> NoSegmentsTestGroupProvider::getABTestGroupAsync(int groupsCount) {
    return groupsCount > 0 ? RandomUtil::generateRandom(0, groupsCount) : 0;
}

}  // namespace game
