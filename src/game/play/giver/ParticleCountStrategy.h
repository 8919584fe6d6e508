#pragma once
#include <vector>

namespace game {

/// Splits an amount into the shares that its particles carry.
using ParticleCountStrategy = std::vector<int> (*)(int count);

/// Fewer than twenty fly singly, more in fives, and the last one carries the rest. An amount that would fly
/// for minutes has larger shares.
std::vector<int> generalParticleCount(int count);
/// The same in tens.
std::vector<int> cardParticleCount(int count);

}  // namespace game
