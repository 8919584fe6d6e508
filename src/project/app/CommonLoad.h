#pragma once
#include "project/abstract/Controller.h"

namespace game {

/// Loads what is needed before anything can be shown: the curtain and the texts; later the interface.
class CommonLoad : public Controller {
public:
    EventSender<> loadedEvent{this};

    /// Calls once the interface is there, perhaps at once.
    void loadUI(Callback<> onLoaded = {}) { onLoaded(); }
    bool wasUILoadingFinished() const { return true; }

protected:
    void build() override;
};

}  // namespace game
