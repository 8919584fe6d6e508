#include "game/kit/flows/ViewControllersSequence.h"

namespace game {

void ViewControllersSequence::startNext() {
    if (_queue.empty()) return _completed.dispatch();
    if (!_parent) return;  // a step that comes after the end of the flow
    _current = std::move(_queue.front());
    _queue.pop_front();
    // Before the parent's own listener: the next step begins in the moment in which this one ends.
    _current->completed().addListener(on<&ViewControllersSequence::onControllerCompleted>(this));
    _parent->addController(_current);
}

void ViewControllersSequence::onControllerCompleted() {
    endCurrent();
    startNext();
}

void ViewControllersSequence::endCurrent() {
    const auto ended = std::exchange(_current, nullptr);
    if (!ended) return;
    ended->completed().removeListener(on<&ViewControllersSequence::onControllerCompleted>(this));
    if (_parent) _parent->removeController(ended);
}

void ViewControllersSequence::dispose() {
    _completed.destroy();
    _queue.clear();
    endCurrent();
    _parent = nullptr;
    _isDisposed = true;
}

}  // namespace game
