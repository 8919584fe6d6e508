#include "core/Hold.h"

#include <utility>

namespace core {

struct Hold::Count {
    std::function<void(bool)> changed;
    int holders = 0;
    int round = 0;  // holds of an earlier round were lifted and count no more

    void tell(bool isHeld) const {
        if (changed) changed(isHeld);
    }
};

Hold::Hold(std::shared_ptr<Count> count) : _count(std::move(count)), _round(_count->round) {}

Hold& Hold::operator=(Hold&& other) noexcept {
    // The new hold is taken before the old one goes, so that a lock passed on is never open in between.
    std::swap(_count, other._count);
    std::swap(_round, other._round);
    other.release();
    return *this;
}

void Hold::release() {
    const auto count = std::exchange(_count, nullptr);
    if (count && _round == count->round && --count->holders == 0) count->tell(false);
}

bool Hold::isHeld() const { return _count && _round == _count->round; }

Lock::Lock(std::function<void(bool)> changed) : _count(std::make_shared<Hold::Count>()) {
    _count->changed = std::move(changed);
}

Lock::~Lock() { _count->changed = nullptr; }

Hold Lock::hold() {
    Hold hold{_count};
    if (_count->holders++ == 0) _count->tell(true);
    return hold;
}

bool Lock::isHeld() const { return _count->holders > 0; }

void Lock::liftAll() {
    ++_count->round;
    if (std::exchange(_count->holders, 0) > 0) _count->tell(false);
}

}  // namespace core
