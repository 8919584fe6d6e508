#pragma once
#include "core/Hold.h"
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// While its lock is held, all controls in it are dead. It takes their touches itself, so that none falls
/// through to what lies below.
class LockableGroup : public Group {
public:
    Lock lock;

    Node* hit(Point point) override {
        Node* found = Group::hit(point);
        return found && lock.isHeld() ? this : found;
    }

    /// For controls on which a finger lay before the lock was taken.
    static bool isLockedAround(const Node* control) {
        for (const Group* above = control->parent(); above; above = above->parent())
            if (const auto* group = dynamic_cast<const LockableGroup*>(above); group && group->lock.isHeld())
                return true;
        return false;
    }
};

}  // namespace game
