#include "game/play/pause/PauseController.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/play/dialogs/PauseExitDialog.h"
#include "game/play/pause/PauseMenuView.h"
#include "game/profile/settings/AudioSettings.h"

namespace game {

namespace {

void logMenuAction(std::string_view action) {
    AppsFlyerLogger::logOnLowLevelEvent("setting_btn_action", Value::record({{"action", action}}));
}

void leaveLevel() {
    loc()->outcome.isDefeatedByExit = true;
    loc()->defeat();
}

}  // namespace

void PauseController::build() {
    own(loc()->pause.hold());
    _menu = own(make<PauseMenuView>());
    listen(_menu->musicClicked, on<&PauseController::switchMusic>(this));
    listen(_menu->soundClicked, on<&PauseController::switchSound>(this));
    listen(_menu->hintClicked, on<&PauseController::nextHintTime>(this));
    listen(_menu->exitClicked, on<&PauseController::onExit>(this));
    listen(_menu->menuClosed, on<&PauseController::onMenuClosed>(this));
    AppsFlyerLogger::logOnLowLevelEvent("setting_btn_gameplay", Value::record({{"source", _sourceCall}}));
}

// ---- settings

void PauseController::switchMusic() {
    AudioSettings::switchMusic();
    onSettingChanged("music");
}

void PauseController::switchSound() {
    AudioSettings::switchSound();
    onSettingChanged("sound");
}

void PauseController::nextHintTime() {
    const std::span times{AppData::HINT_TIMES};
    const size_t now = static_cast<size_t>(std::ranges::find(times, appData()->hintTime) - times.begin());
    appData()->hintTime = times[(now + 1) % times.size()];  // one that isn't among them counts as the first
    appData()->hintsAreChanged.dispatch();
    onSettingChanged("hint");
}

void PauseController::onSettingChanged(std::string_view action) {
    appData()->write();
    logMenuAction(action);
    _menu->update();
}

// ---- the way out

void PauseController::onExit() {
    logMenuAction("exit");
    _menu->closeMenu();
    _confirmation = createConfirmation();
    if (!_confirmation) return leaveLevel();
    _confirmation->addConfirmCallback(tied([this] {
        _confirmation->removeThisDialog();
        leaveLevel();
    }));
    listen(_confirmation->removeEvent, [this] {
        _confirmation = nullptr;
        endWhenAllIsGone();
    });
    showDialog(this, _confirmation);
}

/// Nothing for a player who has nothing to lose; in an event's own levels that is a life at least.
Ref<PauseExitDialog> PauseController::createConfirmation() const {
    Ref<PauseExitDialog> ofEvent;
    for (LevelEvent* event : _events)
        if (!ofEvent) guarded([&] { ofEvent = event->createExitDialog(); });
    if (ofEvent) return ofEvent;
    if (GameMode::isNormal() && !loc()->moves->wasOneMove && !loc()->statistics.isUsedAtLeastABooster)
        return nullptr;
    return make<PauseExitDialog>();
}

void PauseController::onMenuClosed() {
    _menu = free(_menu);
    logMenuAction("close");
    endWhenAllIsGone();
}

void PauseController::endWhenAllIsGone() {
    if (!_menu && !_confirmation) destroy();
}

}  // namespace game
