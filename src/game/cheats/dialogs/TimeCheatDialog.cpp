/*
 * Fills the dialog that shifts the game's online clock by days, hours and minutes, forwards or
 * back. The shifts go to OnlineTimeManager, and the line with the server time is rewritten when
 * that manager announces a new time. The local time is written once and stays as it was when the
 * dialog opened.
 */
#include "game/cheats/dialogs/TimeCheatDialog.h"

#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

std::string serverTimeText() {
    return join("Server time: ", toDateText(app()->onlineTimeManager->getDateNow()));
}

// Reads the stored switch, so it must be asked again after a change.
std::string serverSwitchText() { return join("Onine ", appData()->isServerTimeEnabled ? "ON" : "OFF"); }

}  // namespace

void TimeCheatDialog::createButtons() {
    addShift("Day", 1, &OnlineTimeManager::cheatsAddDay);
    addSeparator();
    addShift("Hour", 1, &OnlineTimeManager::cheatsAddHour);
    addShift("Hour", 5, &OnlineTimeManager::cheatsAddHour);
    addNewColumn();
    addShift("Minute", 1, &OnlineTimeManager::cheatsAddMinute);
    addShift("Minute", 10, &OnlineTimeManager::cheatsAddMinute);
    addSeparator();
    createSimpleCheatButton("Reset Cheats", [] { app()->onlineTimeManager->cheatsReset(); });
    addSeparator();
    createServerSwitch();
    addTextLine(join("Local time: ", toDateText(TimeUtils::now())));
    SmartTextField* server = addTextLine(serverTimeText());
    // The buttons do not touch the text themselves; it follows the manager's event, whatever
    // caused it.
    listen(app()->onlineTimeManager->onTimeReceivedEvent, [server] { server->setText(serverTimeText()); });
}

void TimeCheatDialog::addShift(std::string_view unit, int count, void (OnlineTimeManager::*shift)(int)) {
    // Makes a pair of buttons from one count. For "Hour" and 5 they read "Add 5 Hour" and "Remove
    // 5 Hour", and call cheatsAddHour with 5 and -5. The label takes the plain count, so no minus
    // sign shows.
    for (const int by : {count, -count})
        createSimpleCheatButton(join(by > 0 ? "Add " : "Remove ", count, " ", unit),
                                [=] { (app()->onlineTimeManager->*shift)(by); });
}

void TimeCheatDialog::createServerSwitch() {
    createSimpleCheatButton(serverSwitchText(), [](ButtonBase* button) {
        // Flipped before the label is made, as the text is read from this flag.
        appData()->isServerTimeEnabled = !appData()->isServerTimeEnabled;
        appData()->write();
        // The handler gets the base type, so the cast relies on createSimpleCheatButton having
        // made a LargeButton.
        static_cast<LargeButton*>(button)->txtWithShadow()->setText(serverSwitchText());
        // Shifts made under the other setting are dropped, and this comes last so that the reset
        // already sees the new one.
        app()->onlineTimeManager->cheatsReset();
    });
}

/// In the next row, from the panel's left edge, because it is long.
SmartTextField* TimeCheatDialog::addTextLine(const std::string& text) {
    // Each call takes a row of its own, so the order of the calls is the order of the lines on the
    // panel.
    return addChild(
        makeText(text, 46, {.x = 110, .y = takeRow().y - 23, .color = Style::COLOR_BROWN, .maxWidth = 720}));
}

}  // namespace game
