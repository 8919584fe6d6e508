#pragma once
#include <map>

#include "engine/input/Touch.h"

namespace engine {

/// Brings touches to the objects they belong to, and from there up to the stage, which hears of every one.
/// Listeners may move, free and re-parent whatever they like.
class TouchRouter {
public:
    /// Where touches end that the system took away.
    static constexpr Point FAR_AWAY{-1e6, -1e6};

    explicit TouchRouter(Stage* stage);

    /// A finger came down, moved or went up, in stage units.
    void touch(int finger, TouchPhase phase, Point position);

    /// The system took the touches away: they end far from everything, so that buttons spring back and don't
    /// fire.
    void cancelAll();
    /// Forgets the touches in progress; nobody hears of it.
    void reset() { _touches.clear(); }
    size_t fingersDown() const { return _touches.size(); }

private:
    void begin(int finger, Point position);
    void end(int finger, Point position);
    void send(Touch touch);

    Weak<Stage> _stage;
    std::map<int, Touch> _touches;
};

}  // namespace engine
