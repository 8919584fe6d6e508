/*
 * Steps the elements that asked for it, and frees them when they want to end or the engine does.
 */
#include "game/board/Engine.h"

namespace game {

void Engine::step() {
    if (_isRunning) ++_stepCount;
    stepAgain();
}

/// By index, because elements add others.
void Engine::stepAgain() {
    if (!_isRunning || _elements.empty()) return;
    for (size_t i = 0; i < _elements.size(); ++i)
        if (!_elements[i]->isRetired()) _elements[i]->step();
    // Ending waits until the pass above is over, and the list shrinks last, so indices hold while
    // elements come and go.
    for (size_t i = 0; i < _elements.size(); ++i)
        if (_elements[i]->shouldDestroy) free(_elements[i]);
    std::erase_if(_elements, [](const Controller* element) { return element->isRetired(); });
}

void Engine::destroy() {
    Controller::destroy();
    for (const auto& element : std::exchange(_elements, {})) free(element);
}

}  // namespace game
