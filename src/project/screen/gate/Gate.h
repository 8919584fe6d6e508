#pragma once
#include "project/abstract/View.h"

namespace game {

/// The curtain between two screens. So far it closes and opens without being seen, but in its time.
class Gate : public View {
public:
    /// It has closed: the screens can change.
    EventSender<> changeEvent{this};
    /// It has opened.
    EventSender<> destroyEvent{this};
    bool isDestroyStarted = false;

    /// Opens it.
    void resume();
    void destroy() override;

protected:
    void build() override;
};

}  // namespace game
