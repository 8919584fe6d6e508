#pragma once
#include <map>

#include "engine/input/Touch.h"

namespace engine {

class Stage;

/// Brings touches to the objects they belong to, and from there up to the stage. Listeners may move, free and
/// re-parent whatever they like.
class TouchRouter {
public:
    explicit TouchRouter(Stage* stage);

    /// A finger came down, moved or went up, in stage units.
    void touch(int finger, TouchPhase phase, Point position);

    /// The system took the touches away: they end far from everything, so that buttons spring back and don't
    /// fire.
    void cancelAll();
    /// Forgets the touches in progress; nobody hears of it.
    void reset();

private:
    void send(Touch touch);

    Weak<Stage> _stage;
    std::map<int, Touch> _touches;
};

}  // namespace engine
