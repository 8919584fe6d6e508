#pragma once
#include "game/kit/flows/IController.h"
#include "game/kit/flows/Owner.h"

namespace game {

class AppLayers;

/// The base of all logic, and of the views above it: it has the whole game at hand, and what it owns
/// ends with it.
class Controller : public Owner, public IController {
public:
    /// Asks the board to destroy this element after the step.
    bool shouldDestroy = false;

    /// Per-frame work, 60 times a second.
    virtual void step() {}

    /// The end. An override is for what the game must do then, and calls its base's.
    virtual void destroy();
    bool isDisposed() const override { return isRetired(); }

    static AppLayers* appLayers();
    static Atlas* levelMapAtlas();
    static Atlas* editorAtlas();

protected:
    /// Of the current screen.
    static AssetManager* assets();
    static Atlas* commonAtlas();
    static Atlas* uiAtlas();

    bool hasEnded() const override { return isRetired(); }
};

}  // namespace game
