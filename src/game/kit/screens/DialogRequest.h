#pragma once
#include "game/app/Framework.h"

namespace game {

/// Waits in a screen's queue to be asked for its dialog, and answers whether it showed one:
///     screen->addDialogQueue(on<&AwesomeDealManager::tryToShowDialog>(this));     // bool tryToShowDialog()
/// The same method of the same object is the same request; a lambda's copies are one.
class DialogRequest {
public:
    template <auto METHOD, typename Receiver>
    DialogRequest(BoundMethod<METHOD, Receiver> bound)
        : _identity(bound), _show([receiver = bound.receiver] { return std::invoke(METHOD, receiver); }) {}
    template <typename Function>
    DialogRequest(BoundFunction<Function> bound) : _identity(bound), _show(std::move(bound.function)) {}

    /// False as well when its owner is gone.
    bool show() const { return _identity.isAlive() && _show(); }

    bool operator==(const DialogRequest& other) const { return _identity == other._identity; }

private:
    Callback<> _identity;
    std::function<bool()> _show;
};

}  // namespace game
