#pragma once
#include "game/kit/flows/IDisposable.h"
#include "game/kit/flows/Owner.h"

namespace game {

/// A link in a feature's chain of dialogs, of which the first that is due shows:
///     if (!isDue()) return BaseDialogHandler::handle();
///     run(make<WelcomeFlow>());
///     return true;
class BaseDialogHandler : public Owner, public IDisposable {
public:
    /// Whether this link or a later one has shown something.
    virtual bool handle() { return _next && _next->handle(); }

    bool hasNext() const { return _next; }
    void setNext(BaseDialogHandler* handler) { _next = handler; }
    BaseDialogHandler* getLast() { return _next ? _next->getLast() : this; }

    /// Its flow, and then the rest of the chain.
    void dispose() override {
        endOwned();
        _next = free(_next);
    }
    bool isDisposed() const override { return isRetired(); }

protected:
    bool hasEnded() const override { return isRetired(); }

private:
    Ref<BaseDialogHandler> _next;
};

}  // namespace game
