#include "game/events/streak/views/StreakEventWelcomeDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/common/EventLevelsActions.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/names/musicBox.h"
#include "game/events/streak/names/ui.h"
#include "game/events/streak/views/StreakEventProgressBar.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr Point BOX_PLACE{270, 800}, BAR_PLACE{612, 640}, COUNTDOWN_PLACE{270, 190};
constexpr double MUSIC_FADE = 0.245;
constexpr TextKey DESCRIPTION_BY_BOMBS[] = {
    "streak_welcome_new_descr1"_text, "streak_welcome_new_descr2"_text, "streak_welcome_new_descr3"_text,
    "streak_welcome_new_descr4"_text};

}  // namespace

StreakEventWelcomeDialog::StreakEventWelcomeDialog()
    : EventDialog(ResourceMapper::createInstalledLibrary("musicBox")) {}

bool StreakEventWelcomeDialog::isStillDue() const {
    return StreakEventManager::getInstance()->IsEventReady();
}

DialogLook StreakEventWelcomeDialog::look() const {
    return {.frame = {ui::musicBox_bgMc, 930, 1400, -27, 600}, .title = getText("streak_name_title")};
}

void StreakEventWelcomeDialog::fill() {
    StreakEventManager* streak = StreakEventManager::getInstance();
    streak->onWelcomeShown();
    const size_t bombs = StreakEventManager::boostersByVictories(streak->victoriesCount()).size();
    createMusicBox(bombs > 0);
    drawGraphics(musicBox::Progress_bar_vertical_shadow_bg1, {.library = eventLibrary()})
        ->setPosition(BAR_PLACE);
    addChild(make<StreakEventProgressBar>(eventAtlas(), eventLibrary()))->setPosition(BAR_PLACE);
    addText(getText(DESCRIPTION_BY_BOMBS[bombs]), {.y = 1196, .size = 56, .width = 800, .height = 150});
    addButton(GreenLargeButton, {.text = getText("play_button"), .width = 500, .maxTextWidth = 290},
              on<&StreakEventWelcomeDialog::onPlay>(this));
    createCountdown(streak->window().value());
    playSound(StreakOpeningS);
}

void StreakEventWelcomeDialog::createMusicBox(bool isOpen) {
    drawGraphics(musicBox::music_box_gradient_bg1, {.library = eventLibrary()})->setPosition(BOX_PLACE);
    drawAni(isOpen ? musicBox::music_box_openMc : musicBox::music_box_reset_progresMc, LOOP,
            {.library = eventLibrary()})
        ->setPosition(BOX_PLACE);
    _isSoundPlaying = isOpen;
    if (isOpen) app()->mus->playLoop(StreakPlayingS, MUSIC_FADE);
}

void StreakEventWelcomeDialog::createCountdown(StreakWindow window) {
    drawGraphics(musicBox::ui_back_container2, {.library = eventLibrary()})->setPosition(COUNTDOWN_PLACE);
    sizeRatio(1.4);
    auto* timer = addChild(make<TimerElement>(TimerLook{.maxWidth = 246, .size = 56, .color = WHITE}));
    timer->setPosition(COUNTDOWN_PLACE - Point{0, 32});
    listen(timer->TimerExpiredEvent, on<&StreakEventWelcomeDialog::onClose>(this));
    listen(app()->onActivatedEvent, [this, window] {
        if (deviceTime() < window.start) onClose();
    });
    timer->StartTimer(window.end - deviceTime());
}

void StreakEventWelcomeDialog::onPlay() {
    _playPressed = true;
    onClose();
}

void StreakEventWelcomeDialog::onClose() {
    if (isLocked()) return;
    if (_isSoundPlaying) app()->mus->playLoop(MenuS, MUSIC_FADE);
    playSound(StreakClosingS);
    EventDialog::onClose();
}

/// Before the screen hears of it, which would open the next dialog that waits.
void StreakEventWelcomeDialog::onRemove() {
    if (_playPressed) EventLevelsActions::showPreLevelDialog(appData()->maxDoneLevel() + 1);
    EventDialog::onRemove();
}

}  // namespace game
