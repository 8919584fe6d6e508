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

class View;

/// Ends a display object or a view with all that is in it, and takes it off the screen: _icon = free(_icon).
/// Nothing happens for nothing. It stands here so that nobody calls the C library's `free` by accident.
std::nullptr_t free(Node* object);
std::nullptr_t free(View* view);

/// The clock of nearly everything. It stands still while the game is away, but not while a level is paused.
Clock* globalClock();

}  // namespace game
