#pragma once
#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"

/// All of the game is one namespace, in which the words of the house below are at home. Where the game calls
/// something by the same name, its own wins.
namespace engine {
class Atlas;
class AssetManager;
class Clock;
class DelayedCall;
class Display;
class Group;
class Image;
class Node;
class Texture;
}  // namespace engine

namespace frondel {
class LibraryFrondel;
class Movie;
}  // namespace frondel

namespace game {

using namespace core;
using namespace engine;
using namespace frondel;

class AppData;
class Application;
class GameLocation;
class View;

/// The directory of all managers, made when it is first asked for. `global<Application>()` only looks.
Application* app();
/// The player's saved state.
AppData* appData();

// The board supplies these two.
/// The running board, or nothing.
GameLocation* loc();
/// The running board's clock, which stands still during a pause; without a board the global one.
Clock* levelClock();

/// What `free` does with a display object.
void freeNode(Node* object);

/// Ends anything: a display object or a view with all that is in it, which also leaves the screen; a
/// controller, a flow, a tween, a delayed call. Nothing happens for nothing: _icon = free(_icon).
/// It stands here so that nobody calls the C library's `free` by accident.
template <typename T>
std::nullptr_t free(T* thing) {
    if (!thing) return nullptr;
    if constexpr (std::is_base_of_v<Node, T>) {
        freeNode(thing);
    } else {
        if constexpr (requires { thing->isDisposed(); })
            if (thing->isDisposed()) return nullptr;
        if constexpr (requires { thing->destroy(); })
            thing->destroy();
        else if constexpr (requires { thing->dispose(); })
            thing->dispose();
        else
            thing->leaveClock();
        if constexpr (std::is_base_of_v<View, T>)  // an override may have left the content behind
            if (thing->content() && !thing->content()->isDisposed()) freeNode(thing->content());
    }
    return nullptr;
}
template <typename T>
std::nullptr_t free(const Ref<T>& thing) {
    return free(thing.get());
}
template <typename T>
std::nullptr_t free(const Weak<T>& thing) {
    return free(thing.get());
}

/// The clock of nearly everything. It stands still while the game is away, but not while a level is paused.
Clock* globalClock();

}  // namespace game
