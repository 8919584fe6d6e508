#pragma once
#include "core/EventSender.h"
#include "game/kit/dialogs/AnimationsConfig.h"

namespace game {

/// Brings in the parts of a dialog, all at once or one by one, and tells when all are there. A part that
/// has arrived stands still, whoever has moved it; one that is missing counts as arrived.
class DialogObjectsAnimator : public Object {
public:
    void addObjectsToAnimation(Node* view, DialogAnimation animation = &AnimationsConfig::objectInAlpha);
    void setAllObjectsInvisible();

    // Both throw when there is nothing to animate.
    void animateAllObjects();
    /// Begins with the one that was added last.
    void animateObjectsOneByOne();

    EventSender<> animationsEndedEvent{this};

    /// Stops what still moves; no end is told.
    void destroy();

private:
    struct Record {
        Ref<Node> view;
        DialogAnimation animation;
    };

    void requireObjects() const;
    void animateLast();
    bool forget(const Node* view);
    bool endIfNoneIsLeft();

    std::vector<Record> _records;  // of the parts that aren't there yet
};

}  // namespace game
