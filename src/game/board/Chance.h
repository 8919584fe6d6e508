#pragma once
#include <cstdint>
#include <iterator>

namespace game {

/// A stream of random numbers that is the same on every machine. A board has two: `chance` decides the game,
/// `showChance` what is only seen or heard.
class Chance {
public:
    explicit Chance(uint64_t seed = 0) : _state(seed) {}

    /// From 0, and below 1.
    double real() {
        uint64_t mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return static_cast<double>((mixed ^ (mixed >> 31)) >> 11) * 0x1p-53;
    }
    /// Both bounds can come.
    int between(int low, int high) { return low + static_cast<int>(real() * (high - low + 1.0)); }
    bool coin() { return real() < 0.5; }
    /// Of a list that isn't empty.
    template <typename List>
    auto& oneOf(List& list) {
        return list[between(0, static_cast<int>(std::size(list)) - 1)];
    }

private:
    uint64_t _state;
};

}  // namespace game
