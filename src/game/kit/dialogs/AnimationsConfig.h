#pragma once
#include "core/Callback.h"
#include "game/app/Framework.h"

namespace game {

/// The ways in which parts of a dialog come and go. Each calls back once, when it is over.
struct AnimationsConfig {
    static void objectInAlpha(Node* view, Callback<> onEnd = {});
    static void objectOutAlpha(Node* view, Callback<> onEnd = {});
    /// Springs up from a flat dot to its own size.
    static void objectInScale(Node* view, Callback<> onEnd = {});
};

using DialogAnimation = void (*)(Node* view, Callback<> onEnd);

}  // namespace game
