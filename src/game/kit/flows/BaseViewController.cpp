/*
 * Runs steps as a tree: a parent holds its children in `_controllers`, starts each one, and
 * removes and disposes it when its `completed` event comes. A list shared by all steps keeps the
 * started ones alive until `complete` or `dispose` takes them out.
 */
#include "game/kit/flows/BaseViewController.h"

#include <algorithm>

namespace game {

namespace {

/// Keeps the steps that were started and haven't ended.
struct RunningSteps {
    std::vector<Ref<BaseViewController>> all;
};

void letGo(BaseViewController* step) { std::erase(singleton<RunningSteps>()->all, step); }

}  // namespace

void BaseViewController::start() {
    if (!std::exchange(_wasStarted, true)) singleton<RunningSteps>()->all.emplace_back(this);
    onStart();
}

bool BaseViewController::addController(IViewController* controller) {
    if (!controller) return false;
    _controllers.emplace_back(controller);
    // Must come before `start`, since a step may complete inside it and would then not be heard.
    listen(controller->completed(), on<&BaseViewController::onControllerCompleted>(this));
    controller->start();
    return true;
}

void BaseViewController::removeController(IViewController* controller) {
    const auto found = std::ranges::find(_controllers, controller, &Ref<IViewController>::get);
    if (!controller || found == _controllers.end()) return;
    // Keeps the step alive through `dispose`, as the list may have held the last reference.
    const Ref<IViewController> removed = std::move(*found);
    _controllers.erase(found);
    stopListening(removed->completed());
    removed->dispose();
}

/// Nobody is sent when another listener has disposed the step already.
void BaseViewController::onControllerCompleted(Object* controller) {
    removeController(dynamic_cast<IViewController*>(controller));
}

void BaseViewController::complete() {
    onCompleted();
    letGo(this);
}

void BaseViewController::dispose() {
    _completed.destroy();
    while (!_controllers.empty()) removeController(_controllers.back());
    endOwned();
    letGo(this);
}

}  // namespace game
