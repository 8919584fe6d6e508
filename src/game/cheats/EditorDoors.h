#pragma once
#include <functional>

#include "core/Context.h"

namespace game {

/// The ways from the developers' menu into the level editor, which fills them in. Without one its button
/// isn't there, and its key does nothing.
struct EditorDoors {
    static EditorDoors& get() { return *core::singleton<EditorDoors>(); }

    /// This build is for guests, whose menu is shorter.
    bool isForGuests = false;
    /// To the list of levels.
    std::function<void()> browser;
    /// To the editor with the level under edit, or with an empty one.
    std::function<void()> editLevel;
    /// Whether there is a level under edit.
    std::function<bool()> hasDraft;
    /// To the editor with an empty level.
    std::function<void()> newLevel;
    /// Asks on the current screen whose levels are shown.
    std::function<void()> changeUser;
};

}  // namespace game
