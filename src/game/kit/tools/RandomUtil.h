#pragma once
#include <vector>

namespace game {

/// Draws by whole numbers.
class RandomUtil {
public:
    /// From 0 to 2147483647.
    static int randomInt();
    /// From the lower bound, and below the upper one, whichever comes first: an index of a list.
    static int generateRandom(int aMin, int aMax);
    /// An index, as often as its weight says; 0 without any.
    static int chooseWeighedItem(const std::vector<int>& aWeights);
};

}  // namespace game
