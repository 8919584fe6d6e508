#include "game/calendar/Events.h"
#include "game/events/fortuneWheel/FortuneCheatDialog.h"
#include "game/events/fortuneWheel/FortuneNotificationManager.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/events/fortuneWheel/map/FortuneTipLevelMapDialog.h"
#include "game/events/fortuneWheel/map/FortuneWheelIcon.h"
#include "game/events/fortuneWheel/names/fortuneWheel.h"
#include "game/rewards/effect/SimplePresent.h"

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

/// Nothing to unpack: light and confetti around what the wheel gave.
std::vector<PresentLook> presents() {
    return {{.type = BoostersModel::FORTUNE_WHEEL_PRIZE,
             .library = [] { return eventLibrary(FortuneWheelManager::dialogSet()); },
             .open = fortuneWheel::prize_open,
             .idle = fortuneWheel::prize_idle,
             .close = fortuneWheel::prize_ending,
             .hasItemsAround = false,
             .itemScale = 1.7}};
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
            .presents = presents,
            .reminders = makes<FortuneNotificationManager>,
            .cheats = {{"FortuneWheel", makes<FortuneCheatDialog>}}};
}

}  // namespace game
