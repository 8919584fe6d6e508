#pragma once
#include <functional>
#include <memory>

/// Locks are held, not switched: a pause, a touch lock, a hidden panel, a disabled back key.
namespace core {

/// One holder's part in a lock. It lets go when it ends, on whatever way out, or by `release`.
class Hold {
public:
    Hold() = default;
    Hold(Hold&&) noexcept = default;
    Hold& operator=(Hold&& other) noexcept;
    ~Hold() { release(); }

    void release();
    bool isHeld() const;

private:
    friend class Lock;
    struct Count;
    explicit Hold(std::shared_ptr<Count> count);

    std::shared_ptr<Count> _count;
    int _round = 0;
};

/// What is locked as long as anybody holds it:
///     Lock touchLock;      …      _touches = screen->touchLock.hold();
class Lock {
public:
    /// `changed` is told when the first holder comes and when the last one goes. It must not throw: a hold
    /// may end in a destructor.
    explicit Lock(std::function<void(bool isHeld)> changed = {});
    ~Lock();

    [[nodiscard]] Hold hold();
    bool isHeld() const;

    /// Lets go for everybody at once.
    void liftAll();

private:
    std::shared_ptr<Hold::Count> _count;
};

}  // namespace core
