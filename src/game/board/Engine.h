#pragma once
#include <vector>

#include "game/kit/views/Controller.h"

namespace game {

/// Keeps all that lives on a board until it is destroyed (`own`), and steps the few that ask for it.
class Engine : public Controller {
public:
    /// It is stepped from now on, also in a step that is under way, until it is destroyed or asks for that by
    /// its `shouldDestroy`.
    void addElement(Controller* element) { _elements.emplace_back(element); }

    void start() { _isRunning = true; }
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }
    /// Sixty in a real second, however the board is hurried.
    int stepCount() const { return _stepCount; }

    void step() override;
    /// One more in the same moment.
    void stepAgain();
    void destroy() override;

private:
    std::vector<Ref<Controller>> _elements;
    bool _isRunning = true;
    int _stepCount = 0;
};

}  // namespace game
