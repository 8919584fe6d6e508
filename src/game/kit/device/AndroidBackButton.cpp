#include "game/kit/device/AndroidBackButton.h"

#include "engine/Display.h"
#include "game/app/Application.h"
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/flows/IController.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

bool isLive(const Object* owner) {
    const auto* controller = dynamic_cast<const IController*>(owner);
    return owner && !(controller && controller->isDisposed());
}

bool isDeaf(const Object* owner) {
    const auto* caller = dynamic_cast<const IAndroidBackButtonCaller*>(owner);
    return caller && !caller->isReceivingBackButton();
}

constexpr int BACK_KEY = 27;

}  // namespace

void AndroidBackButton::build() {
    Singleton::build();
    global<Display>()->stage()->keyDown.addListener(on(this, [this](Object*, const Key& key) {
        if (key.code == BACK_KEY) press();
    }));
}

void AndroidBackButton::addBackButtonCurrentAction(const Callback<>& action, bool isAbove) {
    if (!action.owner())
        throw ArgumentError("tesk: AndroidBackButton: wrong addBackButtonCurrentAction initial parameters");
    const auto ownerOf = [](const Action& known) { return known.run.owner(); };
    const auto known = std::ranges::find(_actions, action.owner(), ownerOf);
    if (known != _actions.end()) return void(known->run = action);
    const auto place = isAbove ? _actions.end() : std::ranges::find(_actions, true, &Action::isAbove);
    _actions.insert(place, {action, isAbove});
}

void AndroidBackButton::swallowPresses(Object* owner) {
    addBackButtonCurrentAction(on(owner, [this, owner] { swallowPresses(owner); }));
}

void AndroidBackButton::removeBackButtonCurrentAction(const Object* owner) {
    std::erase_if(_actions,
                  [&](const Action& action) { return !action.run.owner() || action.run.owner() == owner; });
}

void AndroidBackButton::press() {
    if (isLocked()) return;
    Callback<> action;
    while (!_actions.empty() && !action) {
        const Callback<> newest = _actions.back().run;
        if (isLive(newest.owner()) && isDeaf(newest.owner())) return;
        _actions.pop_back();
        if (isLive(newest.owner())) action = newest;
    }
    if (!app()->gateLib || app()->screenManager->isChangingProcess()) return;
    if (action)
        action();
    else
        unansweredEvent.dispatch();
}

}  // namespace game
