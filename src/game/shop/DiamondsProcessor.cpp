/*
 * Changes the diamond count of the app data in place, through a reference, with addUpToLimit
 * forming the sum.
 */
#include "game/shop/DiamondsProcessor.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void DiamondsProcessor::addDiamonds(int value) {
    int& count = appData()->diamondCount;
    count = MathUtils::addUpToLimit(count, value);
}

}  // namespace game
