#include "project/managers/DiamondsProcessor.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"

namespace game {

void DiamondsProcessor::addDiamonds(int value) { Application::instance()->data->diamondCount += value; }

}  // namespace game
