#pragma once

namespace game {

/// What its owner ends by `dispose`: timers, steps of a flow, holders of values.
class IDisposable {
public:
    virtual void dispose() = 0;
    virtual bool isDisposed() const = 0;

protected:
    ~IDisposable() = default;
};

}  // namespace game
