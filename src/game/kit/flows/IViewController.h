#pragma once
#include "core/EventSender.h"
#include "game/kit/flows/IDisposable.h"

namespace game {

/// A step of what the player goes through: a dialog, a reward that flies in, a lesson. Whoever starts it
/// disposes it when it has completed.
class IViewController : public IDisposable {
public:
    virtual void start() = 0;
    virtual core::EventSender<>& completed() = 0;

protected:
    ~IViewController() = default;
};

}  // namespace game
