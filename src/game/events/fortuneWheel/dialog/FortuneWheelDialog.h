#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"

namespace game {

class CandiesCounter;
class FortuneHero;
class FortuneWheel;
class FreeSpinButtons;
class TimerElement;

/// The booth with the wheel. It shows what the manager has decided; while something turns or flies it takes
/// no taps.
class FortuneWheelDialog : public EventDialog {
public:
    FortuneWheelDialog() : EventDialog(FortuneWheelManager::dialogSet()) {}

    void step() override;

private:
    DialogLook look() const override;
    bool isStillDue() const override;
    void fill() override;
    void adaptDialogSize() override;
    void onDialogShowEnd() override;
    void startDestroy() override;
    void destroy() override;

    FortuneWheel* addWheel();
    void addSpinButton();
    void addHero();

    void showState();
    /// The hub is always there, but for a moment between two wheels.
    enum Hub { AWAY, PLAIN, TO_BE_TURNED };
    void showHub(Hub hub);
    void showCountdown();
    void showHint();
    std::string tip() const;

    void onSpinTapped();
    void show(const FortuneSpin& spin);
    void onSlowing();
    void onStopped();
    void onPrizeTaken();
    void showCandies();

    /// Where the new one comes from.
    using Direction = int;
    static constexpr Direction FROM_LEFT = -1, FROM_RIGHT = 1;
    void changeWheel(Direction direction);
    void showNumber(Callback<> then);
    void rollIn(Direction direction);

    Ref<Group> _stage;  // of the wheels, behind the hub
    Ref<FortuneWheel> _wheel;
    Ref<Movie> _hint;
    Ref<TouchButton> _spinButton;
    Ref<Node> _spinSign;
    Ref<TimerElement> _countdown;
    Ref<FreeSpinButtons> _buttons;
    Ref<FortuneHero> _hero;
    Ref<CandiesCounter> _candies;  // while some are shown that he has won
    Ref<OwnedHold> _diamondsBehind;
    Hold _show;
    std::optional<FortuneSpin> _spin;
    Weak<DelayedCall> _nextHint;
};

}  // namespace game
