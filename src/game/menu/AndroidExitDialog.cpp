#include "game/menu/AndroidExitDialog.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "platform/App.h"

namespace game {

namespace {

constexpr double GAME_EXIT_SCALE = 0.95;  // of the usual size on phones
constexpr uint32_t TEXT_COLOR = 0xB97736;

}  // namespace

Group* AndroidExitDialog::preferredLayer() const { return appLayers()->abbExitDialog; }

void AndroidExitDialog::build() {
    FrondelDialog::build();
    setSize(1076, 578);
    createBlackBack();
    createFrondelDialog(ui::ui_popUp3_bgMc);
    _iPhoneScale *= GAME_EXIT_SCALE;
    adaptDialogSize();
    createTexts();
    createButtons();
    setAndroidBackButtonAction(on<&AndroidExitDialog::onNo>(this));
    tweenDialog();
}

void AndroidExitDialog::createTexts() {
    const auto add = [this](TextKey text, double size, double y) {
        _panel->addChild(TextUtil::createTxt(
            getText(text), size,
            {.x = dialogXCenterRaw(), .y = y, .align = Align::CENTER, .color = TEXT_COLOR, .maxWidth = 912}));
    };
    add("warning", 92, 156);
    add("exit_game", 68, 278);
}

void AndroidExitDialog::createButtons() {
    const auto add = [this](const LargeButtonKind& kind, double x, TextKey text,
                            ButtonBase::TouchFunction onTouched) {
        LargeButton* button = _panel->addChild(LargeButton::create(
            kind, {.x = x, .y = 558, .text = getText(text), .width = 358}, std::move(onTouched)));
        tweenLive(button);
        return button;
    };
    _yesBtn = add(RedLargeButton, 332, "yes", on<&AndroidExitDialog::onYes>(this));
    _noBtn = add(GreenLargeButton, 744, "no", on<&AndroidExitDialog::onNo>(this));
}

void AndroidExitDialog::onYes() {
    answer();
    global<platform::App>()->quit();
}

void AndroidExitDialog::onNo() {
    answer();
    startDestroy();
}

void AndroidExitDialog::answer() {
    app()->snd->playSound(ClickS);
    _yesBtn->removeListener();
    _noBtn->removeListener();
}

void AndroidExitDialog::destroy() {
    std::exchange(_onDestroy, {})();
    FrondelDialog::destroy();
}

}  // namespace game
