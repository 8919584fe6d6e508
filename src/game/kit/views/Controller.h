#pragma once
#include <optional>
#include <string>

#include "game/kit/flows/IController.h"
#include "game/kit/flows/Owner.h"
#include "game/names/TextKey.h"

namespace game {

class AppData;
class AppLayers;
class Application;
class EditorLocation;
class Engine;
class GameLocation;
class LevelLayers;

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
    /// The element list of the running board, or of the level editor's, or nothing.
    static Engine* engine();
    /// A text in the player's language, with "[x]" and "[y]" replaced.
    static std::string getText(TextKey id, const std::optional<std::string>& innerTxt = {},
                               const std::optional<std::string>& innerTxt2 = {});

protected:
    static Application* app();
    static AppData* appData();
    /// Of the current screen.
    static AssetManager* assets();
    static Atlas* commonAtlas();
    static Atlas* uiAtlas();
    /// The running board, or nothing.
    static GameLocation* loc();
    static EditorLocation* editor();
    static LevelLayers* layers();
    /// The size of a cell, also without a board.
    static double blockSize();
    static double blockScale();

    bool hasEnded() const override { return isRetired(); }
};

}  // namespace game
