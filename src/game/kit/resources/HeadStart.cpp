/*
 * Reads sets ahead of time and holds back a callback until the reading has ended, whether it
 * succeeded or failed.
 */
#include "game/kit/resources/HeadStart.h"

#include "game/kit/resources/SpecialResourceManager.h"

namespace game {

void HeadStart::build() {
    Controller::build();
    // Sets that can't be shared are dropped, as nobody else could use what is read here; with none
    // left there is nothing to wait for.
    std::erase_if(_sets, [](const auto& set) { return !SpecialResourceManager::canBeShared(set); });
    if (_sets.empty()) return onRead();
    _reading = make<SpecialResourceManager>();
    _reading->resourceLibrary = _sets;
    _reading->completeResourcesLoadEvent.addListener(on<&HeadStart::onRead>(this));
    _reading->failedEvent.addListener(on<&HeadStart::onRead>(this));
    _reading->loadResources();
}

void HeadStart::onRead() {
    _isRead = true;
    std::exchange(_go, {})();
}

void HeadStart::whenRead(Callback<> go) {
    if (_isRead) return go();
    // Keeps one callback: another call before the end replaces it.
    _go = std::move(go);
}

void HeadStart::destroy() {
    if (const auto reading = std::exchange(_reading, nullptr)) reading->destroy();
    _go = {};
    Controller::destroy();
}

}  // namespace game
