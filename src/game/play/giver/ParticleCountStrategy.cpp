#include "game/play/giver/ParticleCountStrategy.h"

#include <algorithm>

namespace game {

namespace {

std::vector<int> splitInto(int oneValueCount, int count) {
    constexpr int IN_BUNDLES_FROM = 20, MOST_PARTICLES = 100;
    const int share = count < IN_BUNDLES_FROM ? 1 : std::max(oneValueCount, (count - 1) / MOST_PARTICLES + 1);
    std::vector<int> shares;
    for (int left = count; left > 0; left -= share) shares.push_back(std::min(left, share));
    return shares;
}

}  // namespace

std::vector<int> generalParticleCount(int count) { return splitInto(5, count); }
std::vector<int> cardParticleCount(int count) { return splitInto(10, count); }

}  // namespace game
