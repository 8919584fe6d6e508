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

    /// One more file for the next load of an asset manager: the given one, or the screen's.
    void loadMidScreenAsset(std::string_view path, AssetManager* assetManager = nullptr);
};

}  // namespace game
