#pragma once
#include <memory>

namespace game {

/// A feature's record in the saved state, which knows it by name only: so its fields can change without
/// rebuilding the game. Whoever looks inside includes its header: appData()->levelUp->data.
template <typename Record>
class Boxed {
public:
    Boxed() = default;
    Boxed(const Boxed&) = delete;
    Boxed& operator=(const Boxed&) = delete;

    Record& operator*() { return record(); }
    Record* operator->() { return &record(); }
    const Record& operator*() const { return record(); }
    const Record* operator->() const { return &record(); }

private:
    Record& record() const {
        if (!_record) _record = std::make_shared<Record>();
        return *_record;
    }

    mutable std::shared_ptr<Record> _record;  // not a unique one, which would need the whole type to end
};

}  // namespace game
