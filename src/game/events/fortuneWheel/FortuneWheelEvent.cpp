#include "game/events/Events.h"
#include "game/events/fortuneWheel/FortuneCheatDialog.h"
#include "game/events/fortuneWheel/FortuneNotificationManager.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"
#include "game/events/fortuneWheel/map/FortuneWheelIcon.h"

namespace game {

namespace {

QuickView* createWheelIcon(IconColumn&) {
    const bool isThere = eventLibrary(FortuneWheelManager::iconSet());
    return isThere && FortuneWheelManager::getInstance()->IsEventReady() ? make<FortuneWheelIcon>() : nullptr;
}

bool tryToShowWheel(Owner& map) {
    const FortuneWheelManager* wheel = FortuneWheelManager::getInstance();
    if (wheel->canShowTutorial()) return showDialog<FortuneTipLevelMapDialog>(&map);
    return wheel->canShowPopUP() && showDialog<FortuneWheelDialog>(&map);
}

}  // namespace

Event fortuneWheelEvent() {
    return {.name = "fortuneWheel",
            .manager = the<FortuneWheelManager>,
            .configs = {"fortune_wheel_config", "fortune_wheel_config_payer"},
            .art = {{FortuneWheelManager::iconSet, Event::Art::MAP}},
            .icons = {{"fortuneWheel", createWheelIcon}},
            .dialogs = {{"fortuneWheel", tryToShowWheel}},
            .win = {[](bool) { return Value(true); },
                    [](const Value&) { FortuneWheelManager::getInstance()->increaseDayPlay(); }},
            .onLoss = [] { FortuneWheelManager::getInstance()->increaseDayPlay(); },
            .bonuses = {{"wood_ticket", FortuneWheelManager::addSpins<FortuneWheelData::WOOD>},
                        {"silver_ticket", FortuneWheelManager::addSpins<FortuneWheelData::SILVER>},
                        {"gold_ticket", FortuneWheelManager::addSpins<FortuneWheelData::GOLD>}},
            .reminders = makes<FortuneNotificationManager>,
            .cheats = {{"FortuneWheel", makes<FortuneCheatDialog>}}};
}

}  // namespace game
