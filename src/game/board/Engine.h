#pragma once
#include <vector>

#include "game/kit/views/Controller.h"

namespace game {

/// Not built yet: what moves a board on: it steps its elements. While it is stopped, nobody can play.
class Engine : public Object {
public:
    /// One that comes during a step takes part in it. It goes by its `shouldDestroy`.
    void addElement(Controller* element) { _elements.emplace_back(element); }

    void start() { _isRunning = true; }
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }

    void step();
    /// Ends all elements.
    void destroy();

private:
    std::vector<Ref<Controller>> _elements;
    bool _isRunning = true;
};

}  // namespace game
