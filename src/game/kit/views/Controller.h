#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/app/Framework.h"
#include "game/kit/flows/IController.h"
#include "game/names/TextKey.h"

namespace game {

class AppData;
class AppLayers;
class Application;
class DCObject;
class EditorLocation;
class Engine;
class GameLocation;
class LevelLayers;

/// The base of all logic, and of the views above it: it has the whole game at hand, and delayed calls that
/// end with it.
class Controller : public Object, public IController {
public:
    /// Asks the board to destroy this element after the step.
    bool shouldDestroy = false;

    /// Per-frame work, 60 times a second.
    virtual void step() {}

    /// The end. Overrides free what is theirs and call their base's.
    virtual void destroy();
    bool isDisposed() const override { return _isDisposed; }

    static AppLayers* appLayers();
    static Atlas* levelMapAtlas();
    static Atlas* editorAtlas();
    /// The element list of the running board, or of the level editor's, or nothing.
    static Engine* engine();
    /// A text in the player's language, with "[x]" and "[y]" replaced.
    static std::string getText(TextKey id, const std::optional<std::string>& innerTxt = {},
                               const std::optional<std::string>& innerTxt2 = {});

protected:
    /// Calls after `delay` seconds, `repeats` times; 0 never ends. The clock is a choice: calls on the
    /// board's wait while the level is paused.
    DCObject* addDelayedCall(Clock* currJuggler, double delay, Callback<> func, int repeats = 1);
    void removeAllDelayedCalls();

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

    bool hasEnded() const override { return _isDisposed; }

private:
    std::vector<Ref<DCObject>> _delCalls;
    bool _isDisposed = false;
};

}  // namespace game
