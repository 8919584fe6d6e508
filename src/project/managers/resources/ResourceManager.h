#pragma once
#include "teskFramework/Framework.h"

namespace game {

class Screen;

/// Loads what a screen shows.
class ResourceManager : public Object {
public:
    /// `loadedEvent` may come before this returns.
    void loadResourceForScreen(Screen*) { loadedEvent.dispatch(); }
    EventSender<> loadedEvent{this};
};

}  // namespace game
