#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// A consequence of a match or a hit. Nothing falls while one runs, so each ends exactly once, and never
/// inside its own start. Its delayed calls run on the board's clock.
class TileAction : public Controller {
public:
    static constexpr double FINISH_DELAY = 0.5;

    bool isStarted() const { return _isStarted; }

protected:
    virtual void doAction() = 0;
    Clock* defaultClock() const override { return levelClock(); }

    /// Replaces an end that was planned before.
    void endAfter(double seconds = FINISH_DELAY);
    void end();

private:
    friend class ActionHandler;
    void start();

    bool _isStarted = false;
    Ref<DelayedCall> _plannedEnd;
};

}  // namespace game
