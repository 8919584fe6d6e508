#pragma once
#include <vector>

#include "game/kit/flows/IViewController.h"
#include "game/kit/flows/Owner.h"

namespace game {

/// The base of all steps. One can have steps of its own, which end with it:
///     class GiftFlow : public BaseViewController {
///         void onStart() override { addController(make<GiftDialogStep>()); }
///     };
/// Nobody has to hold a step that was started: it lives until it has completed or is disposed.
class BaseViewController : public Owner, public IViewController {
public:
    void start() override;
    EventSender<>& completed() override { return _completed; }

    /// Starts it, and disposes it when it has completed, which may be before this returns. False for nothing.
    bool addController(IViewController* controller);
    /// Disposes it, if it is one of its own.
    void removeController(IViewController* controller);

    /// Its own steps end too, the newest first, and all that it owns. None of them completes.
    void dispose() override;
    bool isDisposed() const override { return isRetired(); }

protected:
    virtual void onStart() {}
    void complete();
    /// Overrides do their last work, then call their base's.
    virtual void onCompleted() { _completed.dispatch(); }

    bool hasEnded() const override { return isRetired() || !_wasStarted; }

private:
    void onControllerCompleted(Object* controller);

    EventSender<> _completed{this};
    std::vector<Ref<IViewController>> _controllers;
    bool _wasStarted = false;
};

}  // namespace game
