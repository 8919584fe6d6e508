#include "project/managers/DiamondsProcessor.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "teskFramework/util/MathUtils.h"

namespace game {

// The reference makes the capped sum go straight into the application's data.
void DiamondsProcessor::addDiamonds(int value) {
    int& count = Application::instance()->data->diamondCount;
    count = MathUtils::addUpToLimit(count, value);
}

}  // namespace game
