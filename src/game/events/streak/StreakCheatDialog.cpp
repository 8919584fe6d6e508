#include "game/events/streak/StreakCheatDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

void StreakCheatDialog::createButtons() {
    constexpr std::pair<const char*, int> LEAPS[] = {
        {"39 level", 38}, {"163 level", 162}, {"302 level", 301}, {"969 level", 965}};
    for (const auto& leap : LEAPS) createSimpleCheatButton(leap.first, [leap] { winUpTo(leap.second); });
}

void StreakCheatDialog::winUpTo(int levelNum) {
    constexpr bool WITH_GATE = false;
    appData()->setMaxDoneLevel(levelNum);
    for (int& stars : std::span(appData()->stars).first(levelNum)) stars = std::max(stars, 3);
    appData()->write();
    if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK)) app()->goToMap({}, WITH_GATE);
}

}  // namespace game
