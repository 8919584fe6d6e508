#pragma once
#include <functional>
#include <type_traits>

namespace game {

/// What a button or a key of the developers does. It may answer false: here there was nothing to do, and the
/// menu stays as it is.
class CheatAct {
public:
    CheatAct() = default;
    template <typename Work>
    requires(!std::is_same_v<std::decay_t<Work>, CheatAct>) CheatAct(Work work) {
        if constexpr (std::is_same_v<Work, std::function<void()>>)
            if (!work) return;  // a door that nobody has supplied
        if constexpr (std::is_void_v<std::invoke_result_t<Work>>)
            _work = [work] { return work(), true; };
        else
            _work = work;
    }

    explicit operator bool() const { return static_cast<bool>(_work); }
    bool operator()() const { return _work(); }

private:
    std::function<bool()> _work;
};

}  // namespace game
