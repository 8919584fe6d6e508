#include "game/play/dialogs/LevelEndDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/texts/Language.h"
#include "game/map/LevelPack.h"
#include "game/play/LevelScreen.h"

namespace game {

void LevelEndDialog::fill() {
    addText(text(), {.size = 92, .height = 260});
    createButtons();
}

void LevelEndDialog::createButton(const LargeButtonKind& kind, Place place, TextKey text, Callback<> act) {
    const double x = place == LEFT ? 332 : place == RIGHT ? 744 : middle().x;
    addButton(kind, {.x = x, .text = getText(text), .width = place == MIDDLE ? 520.0 : 358.0},
              std::move(act));
}

void LevelEndDialog::playLevel() {
    app()->changeScreen(
        make<LevelScreen>(std::ranges::count(appData()->collectiblesLevels, appData()->levelNum)));
}

void LevelEndDialog::openLevelMap() { app()->changeScreen(make<LevelPack>(LevelPackInitData())); }

// ---- out of moves

void PreDefeatDialog::createButtons() {
    createButton(GreenLargeButton, MIDDLE, "play_on_for", on<&PreDefeatDialog::playOn>(this));
}

void PreDefeatDialog::playOn() {
    loc()->continueLevel();
    startDestroy();
}

void PreDefeatDialog::onClose() {
    LevelEndDialog::onClose();
    loc()->defeat();
}

// ---- won

void CompleteDialog::build() {
    LevelEndDialog::build();
    bookWin();  // also if it never gets to open
}

void CompleteDialog::bookWin() {
    if (!appData()->isNewLevel()) return;
    appData()->setMaxDoneLevel(appData()->levelNum);
    appData()->write();
}

void CompleteDialog::createButtons() {
    createButton(GreenLargeButton, MIDDLE, "play_on_for", on<&CompleteDialog::playNextLevel>(this));
}

void CompleteDialog::playNextLevel() {
    ++appData()->levelNum;
    playLevel();
}

// ---- lost, and left

void DefeatDialog::createButtons() {
    createButton(BlueLargeButton, MIDDLE, "retry_complete_dialog", on<&DefeatDialog::playLevel>(this));
}

void ExitLevelDialog::createButtons() {
    createButton(RedLargeButton, LEFT, "yes", on<&ExitLevelDialog::openLevelMap>(this));
    createButton(GreenLargeButton, RIGHT, "no", on<&ExitLevelDialog::startDestroy>(this));
}

}  // namespace game
