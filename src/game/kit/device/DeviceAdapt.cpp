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

double DeviceAdapt::multiply() {
    switch (scaleFactor()) {
        case 2:
            return 0.5;
        case 1:
            return 0.25;
        default:
            return 1;
    }
}

double DeviceAdapt::adaptY(double y, int height) { return y * height / (512.0 * scaleFactor()); }

}  // namespace game
