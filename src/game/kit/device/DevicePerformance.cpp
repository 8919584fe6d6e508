#include "game/kit/device/DevicePerformance.h"

#include "game/app/Framework.h"

namespace game {

namespace {

struct Performance {
    int value = DevicePerformance::HIGH;
};

}  // namespace

int DevicePerformance::value() { return singleton<Performance>()->value; }
void DevicePerformance::setValue(int value) { singleton<Performance>()->value = value; }

}  // namespace game
