#include "game/play/pause/PauseMenuView.h"

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/glossy/ButtonWithGlares.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "game/levels/FTUEManager.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/pause/names/ui.h"

namespace game {

namespace {

constexpr double ROW_STEP = 230, ROW_SCALE = 1.25;

/// A new player's first levels follow one another: there is no map yet to go back to.
bool canLeaveLevel() {
    return !FTUEManager::getInstance()->abTestAvailable() ||
           appData()->maxDoneLevel() >= GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL;
}

}  // namespace

Point PauseMenuView::gearPlace() {
    return {1430, 130 + (DeviceInfo::isiPhoneX() ? DeviceInfo::safeZoneTop() * 2 / 3 + 48 : 0)};
}

void PauseMenuView::build() {
    QuickView::build();
    appLayers()->dialog->addChild(content());
    const Callback<> ask = on<&PauseMenuView::askToClose>(this);
    TouchButton* dimmer = ButtonUtil::createButton(ui::blackBackReal, {}, {}, on(this, ask), nullptr, false);
    dimmer->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    dimmer->setAlpha(0);
    _dimmer = addChild(dimmer);

    const Point gear = gearPlace();
    _column = addChild(make<Group>());
    _column->setPosition(gear);
    _column->setScale(0);
    update();
    const auto onGear = on(this, [ask] { playSound(ClickS), ask(); });
    addChild(make<MovieButtonWithGlares>(gear.x, gear.y, onGear, ui::btn_settings_b_c2, GLARES))
        ->setName("resume");

    AndroidBackButton::getInstance()->addBackButtonCurrentAction(ask);
    slide(1, 0.7, "easeOutBack").onComplete(on<&PauseMenuView::onOpened>(this));
}

void PauseMenuView::update() {
    _column->removeChildren(Then::DISPOSE);
    addRow("music", appData()->musMuted() ? ui::btn_music_b_c2 : ui::btn_music_b_c1, musicClicked);
    addRow("sound", appData()->sndMuted() ? ui::btn_sound_b_c2 : ui::btn_sound_b_c1, soundClicked);
    if (appData()->hintTime == -1)
        addRow("hints", ui::btn_hint_b_c2, hintClicked);
    else
        addHintCounter(addRow("hints", ui::btn_hint_b_c1, hintClicked));
    if (canLeaveLevel()) addRow("leave", ui::btn_exit_big_c1, exitClicked);
}

Group* PauseMenuView::addRow(std::string_view name, StaticMovieName back, EventSender<>& picked) {
    Group* row = _column->addChild(make<Group>());
    row->setY(ROW_STEP * _column->childCount() - 30);
    const auto pick = on(this, [this, &picked] {
        playSound(ClickS);
        if (!_isClosing) picked.dispatch();
    });
    Node* button = row->addChild(make<StaticButtonWithGlares>(0, 0, pick, back, GLARES));
    button->setScale(ROW_SCALE);
    button->setName(name);
    return row;
}

void PauseMenuView::addHintCounter(Group* row) {
    const int seconds = appData()->hintTime;
    Group* counter = row->addChild(make<Group>());
    counter->setY(84);
    counter->setScale(0.85);
    counter->addChild(drawGraphics(ui::btn_hint_counter_c2))->setPosition(-100, -38);
    counter->addChild(
        makeTextAround({}, seconds > 0 ? std::to_string(seconds) + " " + getText("sec") : getText("off"), 58,
                       {.maxWidth = 160}));
}

Tween& PauseMenuView::slide(double openness, double seconds, std::string_view easing) {
    tween(_dimmer, seconds).to(ALPHA, 0.8 * openness);
    return tween(_column, seconds).to(SCALE, openness).ease(easing);
}

void PauseMenuView::onOpened() {
    _isOpen = true;
    if (_isClosing) slideAway();
}

void PauseMenuView::askToClose() {
    if (_isOpen) closeMenu();
}

void PauseMenuView::closeMenu() {
    if (!std::exchange(_isClosing, true) && _isOpen) slideAway();
}

void PauseMenuView::slideAway() {
    playSound(PopupCloseS);
    slide(0, 0.5, "easeOut").onComplete(tied([this] { menuClosed.dispatch(); }));
}

}  // namespace game
