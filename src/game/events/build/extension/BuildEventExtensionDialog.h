#pragma once
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/extension/BuildEventExtension.h"
#include "game/events/common/EventDialog.h"

namespace game {

/// Three more days for money, in which levels pay more. What was paid for is booked by the event's card: the
/// dialog only closes.
class BuildEventExtensionDialog : public EventDialog {
public:
    BuildEventExtensionDialog() : EventDialog(buildUISet()) {}

private:
    void build() override;
    DialogLook look() const override;
    void fill() override;
    void addLamps();
    void addCountdown(Date end);
    void buy();
    void onDialogShowEnd() override;
};

}  // namespace game
