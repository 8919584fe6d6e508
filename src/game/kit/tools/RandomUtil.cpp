/*
 * Makes whole numbers from the fractions of MathUtils::random(), so a seeded source repeats these
 * draws too. Ranges and weights are both served by a remainder of randomInt().
 */
#include "game/kit/tools/RandomUtil.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <numeric>

#include "game/kit/tools/MathUtils.h"

namespace game {

int RandomUtil::randomInt() {
    return static_cast<int>(std::lround(MathUtils::random() * std::numeric_limits<int>::max()));
}

int RandomUtil::generateRandom(int aMin, int aMax) {
    if (aMin == aMax) return aMin;
    const auto [low, high] = std::minmax(aMin, aMax);
    return static_cast<int>(low + randomInt() % (int64_t{high} - low));
}

int RandomUtil::chooseWeighedItem(const std::vector<int>& aWeights) {
    const int64_t total = std::accumulate(aWeights.begin(), aWeights.end(), int64_t{0});
    if (total == 0) return 0;
    // With weights 2 and 3, a remainder of 1 falls below 0 at index 0; a 4 leaves 2 there and
    // falls below 0 at index 1.
    int64_t left = randomInt() % total;
    for (size_t i = 0; i < aWeights.size(); ++i)
        if ((left -= aWeights[i]) < 0) return static_cast<int>(i);
    return 0;
}

}  // namespace game
