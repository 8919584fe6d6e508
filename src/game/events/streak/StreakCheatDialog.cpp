#include "game/events/streak/StreakCheatDialog.h"

#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/levels/OpenLevelAtOnce.h"

namespace game {

void StreakCheatDialog::createButtons() {
    constexpr std::pair<const char*, int> LEAPS[] = {
        {"39 level", 38}, {"163 level", 162}, {"302 level", 301}, {"969 level", 965}};
    for (const auto& leap : LEAPS) createSimpleCheatButton(leap.first, [leap] { winUpTo(leap.second); });
}

void StreakCheatDialog::winUpTo(int levelNum) {
    winLevels({.first = 1, .last = levelNum});
    if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK)) recreateScreen();
}

}  // namespace game
