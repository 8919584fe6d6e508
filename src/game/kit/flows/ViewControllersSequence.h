#pragma once
#include <deque>

#include "game/kit/flows/BaseViewController.h"

namespace game {

/// Lets steps run one after the other, as steps of a parent, which keeps the sequence in a field.
class ViewControllersSequence : public Object, public IDisposable {
public:
    explicit ViewControllersSequence(BaseViewController* parent) : _parent(parent) {}

    void add(IViewController* controller) { _queue.emplace_back(controller); }
    void start() { startNext(); }
    bool isLast() const { return _queue.empty(); }     // the step that runs
    EventSender<>& completed() { return _completed; }  // none is left

    /// The step that runs is disposed; those that have not begun are left to who made them.
    void dispose() override;
    bool isDisposed() const override { return _isDisposed; }

private:
    void startNext();
    void onControllerCompleted();
    void endCurrent();

    Weak<BaseViewController> _parent;
    Ref<IViewController> _current;
    std::deque<Ref<IViewController>> _queue;
    EventSender<> _completed{this};
    bool _isDisposed = false;
};

}  // namespace game
