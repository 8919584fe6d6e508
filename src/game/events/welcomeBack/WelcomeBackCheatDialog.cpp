/*
 * Moves the saved date of the last play and shows it, so that the welcome-back gift can be tried
 * without waiting. Each change is written to the save at once.
 */
#include "game/events/welcomeBack/WelcomeBackCheatDialog.h"

#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/welcomeBack/WelcomeBackDialogController.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Clocks.h"

namespace game {

void WelcomeBackCheatDialog::createButtons() {
    createSimpleCheatButton("Now", [this] { setPrevPlayDate(serverTime()); });
    for (const int days : {-2, -5, -10, -50})
        createSimpleCheatButton(join(days, " days"), [this, days] {
            // Counts from the saved date, not from today, so presses add up: -2 and then -5 makes
            // seven days.
            setPrevPlayDate(appData()->prevPlayDate + core::days(days));
        });
    _date = addLine("", {.y = takeRow().y - 40, .size = 52});
    showDate();
    addSeparator();
    createSimpleCheatButton("Open Dialog", [this] {
        // Runs on the screen rather than on this dialog, which closes right after. It skips
        // `isDue`, but still needs a gift for the chosen date.
        app()->screenManager->currentScreen->run(make<WelcomeBackDialogController>());
        onClose();
    });
}

void WelcomeBackCheatDialog::setPrevPlayDate(Date date) {
    appData()->prevPlayDate = date;
    appData()->write();
    showDate();
}

void WelcomeBackCheatDialog::showDate() {
    _date->setText(join("Prev Play Date: \n", toDateText(appData()->prevPlayDate)));
}

}  // namespace game
