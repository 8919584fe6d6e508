#pragma once
#include "game/board/Engine.h"
#include "game/board/LevelLayers.h"

namespace game {

/// Not built yet: the board of the level editor.
class EditorLocation : public Object {
public:
    /// Nothing when the editor isn't open.
    static EditorLocation* instance() { return nullptr; }

    Ref<Engine> engine;
    Ref<LevelLayers> layers;
};

}  // namespace game
