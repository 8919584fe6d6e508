#pragma once
#include "game/app/Framework.h"

namespace game {

/// There is one object of each class derived from this, and a second one is an error. Look for it by
/// `singleton<T>()`, which makes it when it isn't there yet, or by `global<T>()`, which doesn't.
class Singleton : public Object {
protected:
    Singleton();
};

}  // namespace game
