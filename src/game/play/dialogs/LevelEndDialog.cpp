#include "game/play/dialogs/LevelEndDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/map/LevelPack.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/LevelScreen.h"

namespace game {

void LevelEndDialog::build() {
    FrondelDialog::build();
    setSize(1076, 578);
    createBlackBack();
    createFrondelDialog(ui::ui_popUp_bgMc);
    SmartTextField* words = _panel->addChild(
        TextUtil::newTextWithWordWrap(text(), 92, 912, 260, Style::COLOR_BROWN, Align::CENTER));
    words->alignPivot();
    words->setPosition(_dWidth / 2, _dHeight / 2);
    createButtons();
    createCloseButton();
    adaptDialogSize();
    tweenDialog();
}

void LevelEndDialog::createButton(const LargeButtonKind& kind, Place place, TextKey text, Callback<> act) {
    const double x = place == LEFT ? 332 : place == RIGHT ? 744 : dialogXCenterRaw();
    const auto touch = [this, act] {
        if (!_isResponsive) return;
        app()->snd->playSound(ClickS);
        act();
    };
    tweenLive(_panel->addChild(LargeButton::create(
        kind, {.x = x, .y = 558, .text = getText(text), .width = place == MIDDLE ? 520.0 : 358.0},
        on(this, touch))));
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
    loc()->defeatEvent.dispatch();
}

// ---- won

void CompleteDialog::build() {
    LevelEndDialog::build();
    bookWin();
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
