#pragma once
#include "engine/scene/Mesh.h"
#include "game/kit/views/View.h"

namespace game {

/// Covers the whole screen while something is fetched: a moving picture, and no touch gets through.
class GameBlocker : public View {
public:
    /// Goes by itself after some seconds, unless it is told to stay until `destroyBlock`.
    void createBlock(bool autoRemoveBlock = true, double blockTimeSec = 7);
    void destroyBlock();

    /// Sent by every `destroyBlock`.
    EventSender<> onDestroyEvent{this};

private:
    void addMovie();
    void addBack();

    Ref<Movie> _movie;
    Ref<Image> _back;
};

}  // namespace game
