#pragma once
#include "engine/anim/Clock.h"
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// A group whose movies run by themselves, as long as they are in it.
class AnimatedSprite : public Group {
public:
    /// Without a clock it is the global one.
    explicit AnimatedSprite(Clock* clock = nullptr) : _clock(clock ? clock : globalClock()) {}

    void addChildAt(Node* child, int index) override;
    Node* removeChildAt(int index, Then then = Then::KEEP) override;
    void dispose() override;

private:
    void takeOffClock(Node* child);

    Ref<Clock> _clock;
};

}  // namespace game
