#include "game/kit/device/DeviceAdapt.h"

#include "game/app/Framework.h"

namespace game {

namespace {

struct ScaleFactor {
    int value = 0;
};

}  // namespace

int DeviceAdapt::scaleFactor() {
    const int factor = singleton<ScaleFactor>()->value;
    if (factor == 0) throw Error("DEV: set DeviceAdapt.scaleFactor = scaleFactor in Main");
    return factor;
}

void DeviceAdapt::setScaleFactor(int scaleFactor) { singleton<ScaleFactor>()->value = scaleFactor; }

}  // namespace game
