#include "game/board/Engine.h"

namespace game {

/// By index, because elements add others.
void Engine::step() {
    if (!_isRunning) return;
    for (size_t i = 0; i < _elements.size(); ++i) _elements[i]->step();
    for (size_t i = 0; i < _elements.size(); ++i)
        if (_elements[i]->shouldDestroy) _elements[i]->destroy();
    std::erase_if(_elements,
                  [](const Controller* element) { return element->shouldDestroy && element->isDisposed(); });
}

void Engine::destroy() {
    for (const auto& element : std::exchange(_elements, {}))
        if (!element->isDisposed()) element->destroy();
}

}  // namespace game
