#pragma once
#include <optional>
#include <utility>

namespace game {

/// What a search on the server has brought: something, nothing, or no answer. Only "nothing" may lead to a
/// new record: who takes a failure for it gives a returning player an empty game.
template <typename T>
class Lookup {
public:
    Lookup(T found) : _found(std::move(found)) {}
    static Lookup none() { return Lookup(Missing::NONE); }
    static Lookup failed() { return Lookup(Missing::FAILED); }

    bool isFound() const { return _found.has_value(); }
    bool isNone() const { return !_found && _missing == Missing::NONE; }
    bool hasFailed() const { return !_found && _missing == Missing::FAILED; }

    const T& operator*() const { return _found.value(); }
    const T* operator->() const { return &_found.value(); }

private:
    enum class Missing { NONE, FAILED };
    explicit Lookup(Missing missing) : _missing(missing) {}

    std::optional<T> _found;
    Missing _missing = Missing::NONE;
};

}  // namespace game
