#pragma once
#include "project/abstract/View.h"

namespace game {

/// The base of dialogs.
class Dialog : public View {
public:
    /// Closes the dialog; its screen then destroys it.
    void startDestroy() { removeEvent.dispatch(); }
    EventSender<> removeEvent{this};

    void destroy() override;

protected:
    void build() override { createContent(); }
};

}  // namespace game
