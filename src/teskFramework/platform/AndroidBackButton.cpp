/*
 * Sends the back key to the object that registered last. _actions works as a stack with one entry
 * per owner, newest at the end, and an entry is used up by the press that runs it, so an owner
 * that wants another press has to register again.
 */
#include "teskFramework/platform/AndroidBackButton.h"

#include "engine/Display.h"
#include "teskFramework/interfaces/IAndroidBackButtonCaller.h"
#include "teskFramework/interfaces/IController.h"

namespace game {

namespace {

constexpr int BACK = 27;

bool isLive(const Object* owner) {
    const auto* controller = dynamic_cast<const IController*>(owner);
    return owner && !(controller && controller->isDisposed());
}

bool isDeaf(const Object* owner) {
    const auto* caller = dynamic_cast<const IAndroidBackButtonCaller*>(owner);
    return caller && !caller->isReceivingBackButton();
}

}  // namespace

void AndroidBackButton::build() {
    global<Display>()->stage()->keyDown.addListener(on<&AndroidBackButton::onKeyDown>(this));
}

void AndroidBackButton::onKeyDown(Object*, const Key& key) {
    if (key.code == BACK) press();
}

void AndroidBackButton::addBackButtonCurrentAction(const Callback<>& action) {
    if (!action.owner())
        throw ArgumentError("tesk: AndroidBackButton: wrong addBackButtonCurrentAction initial parameters");
    const auto known = std::ranges::find(_actions, action.owner(), &Callback<>::owner);
    // A known owner gets its action replaced in place and doesn't move to the top.
    if (known == _actions.end())
        _actions.push_back(action);
    else
        *known = action;
}

void AndroidBackButton::removeBackButtonCurrentAction(const Object* owner) {
    std::erase_if(_actions,
                  [&](const Callback<>& action) { return !action.owner() || action.owner() == owner; });
}

void AndroidBackButton::press() {
    if (isLocked()) return;
    while (!_actions.empty()) {
        const Callback<> newest = _actions.back();
        // A live owner that isn't receiving swallows the press and keeps its entry. With A, B and
        // C registered, C disposed and B deaf, C is dropped and the press ends at B.
        if (isLive(newest.owner()) && isDeaf(newest.owner())) return;
        // Removed before the call, so the action may register its owner anew.
        _actions.pop_back();
        if (isLive(newest.owner())) return newest();
    }
}

}  // namespace game
