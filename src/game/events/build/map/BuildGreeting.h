#pragma once
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/common/EventDialog.h"

namespace game {

class TimerElement;

/// Somebody of the event speaks to the player, in front of a large picture: he bids welcome, he can't let him
/// in yet, or he says farewell.
class BuildGreeting : public EventDialog {
public:
    enum Occasion { WELCOME, LOCKED, FAREWELL };
    explicit BuildGreeting(Occasion occasion) : EventDialog(buildUISet()), _occasion(occasion) {}

private:
    const BuildLook::Greeting& greeting() const;
    DialogLook look() const override;
    void fill() override;
    void noteThatItIsSeen() const;
    std::string title() const;
    std::string message() const;
    void addCountdown();
    void addActionButton();
    void act();
    void onDialogShowEnd() override;
    void onRemove() override;

    const Occasion _occasion;
};

}  // namespace game
