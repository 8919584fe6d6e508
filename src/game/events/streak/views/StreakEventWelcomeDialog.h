#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/streak/StreakEventData.h"

namespace game {

/// Where the streak stands: the music box, which plays from the first win on, the bar, and the time left.
class StreakEventWelcomeDialog : public EventDialog {
public:
    StreakEventWelcomeDialog();

private:
    bool isStillDue() const override;
    DialogLook look() const override;
    void fill() override;
    void onClose() override;
    void onRemove() override;

    void createMusicBox(bool isOpen);
    void createCountdown(StreakWindow window);
    void onPlay();

    bool _playPressed = false, _isSoundPlaying = false;
};

}  // namespace game
