/*
 * Presents the three boosters on the map and, when closed, opens the dialog of the next level.
 * Closing only schedules that step on the screen, because this dialog is on its way out by then.
 * The step is dropped if another dialog has been opened meanwhile.
 */
#include "game/play/timeBoosters/TimeBoosterAnnouncementDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/DiamondsBehind.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/play/timeBoosters/TimeBoosterElement.h"

namespace game {

namespace {

constexpr DialogFrame ANNOUNCEMENT_AREA{.width = 1200, .height = 1300, .titleY = 20, .titleWidth = 1100};

/// The screen waits for it: the announcement is gone by then.
void leadToLevel(Screen* screen, int levelNum) {
    screen->clearDialogsQueue();
    screen->after(0.7, [screen, levelNum] {
        // With no dialogs at all this test passes too. One that is open and not closing stops the
        // lead.
        if (!std::ranges::all_of(screen->dialogs(), &Dialog::isClosing))
            return;  // the player was quicker, on the map
        appData()->levelNum = levelNum;
        showDialog<PreLevelDialog>(
            screen, PreLevelData{.levelNum = levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
        // Clears the queue a second time, for whatever has joined it during the 0.7 seconds.
        screen->clearDialogsQueue();
    });
}

}  // namespace

DialogLook TimeBoosterAnnouncementDialog::look() const {
    return {.frame = ANNOUNCEMENT_AREA,
            .title = getText("pre_level_boost_welcome_title"),
            .titleColor = DialogLook::HARD_LEVEL_TITLE,
            .titleSize = 110,
            .closedBy = ClosedBy::BACK_KEY};
}

void TimeBoosterAnnouncementDialog::fill() {
    addText(getText("pre_level_boost_welcome_descr1"), {.y = 280, .color = WHITE});
    TimeBoosterElement::createRow(this, {middle().x, 600}, TimeBoosterElement::SHOWN);
    addText(getText("pre_level_boost_welcome_descr2"), {.y = 940, .color = WHITE});
    addChild(
        LargeButton::create(GreenLargeButton, {.x = middle().x, .y = 1200, .text = getText("play_on_for")},
                            on<&TimeBoosterAnnouncementDialog::onClose>(this)),
        ANIMATED);
    own(DiamondsBehind::hold());
}

void TimeBoosterAnnouncementDialog::onClose() {
    if (isLocked()) return;
    // With 41 as the highest level done, 42 is next. After the last level there is none to lead
    // to, and the dialog just closes.
    const int next = appData()->maxDoneLevel() + 1;
    if (next <= Config::LEVEL_COUNT) leadToLevel(app()->screenManager->currentScreen, next);
    FrondelDialog::onClose();
}

}  // namespace game
