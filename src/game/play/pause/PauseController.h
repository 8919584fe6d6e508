#pragma once
#include "game/kit/views/Controller.h"
#include "game/play/start/LevelEvent.h"

namespace game {

class PauseMenuView;

/// One pause, in which the board stands still: the settings of its menu, and the way out of the level. It
/// ends by itself when the menu, and the question that it may have led to, have gone.
class PauseController : public Controller {
public:
    /// The source is what the logs say has paused the level.
    PauseController(std::string_view sourceCall, LevelEvents events)
        : _sourceCall(sourceCall), _events(std::move(events)) {}

protected:
    void build() override;

private:
    void switchMusic();
    void switchSound();
    void nextHintTime();
    void onSettingChanged(std::string_view action);

    void onExit();
    Ref<PauseExitDialog> createConfirmation() const;
    void onMenuClosed();
    void endWhenAllIsGone();

    std::string _sourceCall;
    LevelEvents _events;
    Ref<PauseMenuView> _menu;
    Ref<PauseExitDialog> _confirmation;
};

}  // namespace game
