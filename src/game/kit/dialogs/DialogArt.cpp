#include "game/kit/dialogs/DialogArt.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/GameBlocker.h"

namespace game {

namespace {

/// Most art is there sooner, and a picture that only flashes up looks like a fault.
constexpr double UNTIL_BLOCKER = 0.5;

}  // namespace

void DialogArt::load(Callback<> onReady, Callback<> onFailed) {
    _onReady = std::move(onReady);
    _onFailed = std::move(onFailed);
    for (const ResourceLoadLibrary& set : _sets) {
        SharedArt* art = _art.emplace_back(SharedArt::of(set));
        listen(art->changed, on<&DialogArt::onChanged>(this));
    }
    if (isAny(SharedArt::LOADING)) block();
    onChanged();
}

/// Also when another dialog has made one of them try again.
void DialogArt::onChanged() {
    if (!_onReady || isAny(SharedArt::LOADING)) return;
    const auto answer = isAny(SharedArt::FAILED) ? _onFailed : _onReady;
    _onReady = _onFailed = {};
    unblock();
    answer();
}

bool DialogArt::isAny(SharedArt::State state) const {
    return std::ranges::any_of(_art, [state](const auto& art) { return art->state() == state; });
}

void DialogArt::block() {
    _shield = makeTouchArea({0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight()});
    appLayers()->superDialog->addChild(_shield);
    _blocker = after(UNTIL_BLOCKER, [this] {
        constexpr bool GOES_BY_ITSELF = false;
        _isBlockerShown = true;
        app()->gameBlocker->createBlock(GOES_BY_ITSELF);
    });
}

void DialogArt::unblock() {
    _shield = free(_shield);
    _blocker = free(_blocker);
    if (std::exchange(_isBlockerShown, false)) app()->gameBlocker->destroyBlock();
}

void DialogArt::destroy() {
    unblock();
    Controller::destroy();
    _art.clear();
}

}  // namespace game
