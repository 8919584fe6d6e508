/*
 * Draws chances from one shared source, and does small sums on whole numbers, points and
 * quotients. Each draw here goes through random(), so seeding or replacing that source makes them
 * all repeatable.
 */
#include "game/kit/tools/MathUtils.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <memory>
#include <numbers>
#include <random>

#include "core/Context.h"

namespace game {

RandomSource::RandomSource() { seed(std::random_device()()); }

void RandomSource::seed(uint64_t seed) {
    next = [engine = std::mt19937_64(seed)]() mutable {
        // The upper 53 bits, as many as a double holds exactly, divided by 2^53: the result can be
        // 0 but never 1.
        return static_cast<double>(engine() >> 11) * 0x1p-53;
    };
}

double MathUtils::random() { return core::singleton<RandomSource>()->next(); }

int MathUtils::getRandomInt(int fromNum, int toNum) {
    // Equal bounds use up no draw, so they don't shift the numbers that follow.
    if (fromNum == toNum) return fromNum;
    // Cut toward zero, so bounds below 0 come out one higher.
    return static_cast<int>(fromNum + (toNum + 1.0 - fromNum) * random());
}

double MathUtils::getRandom(double fromNum, double toNum) {
    return fromNum == toNum ? fromNum : fromNum + (toNum - fromNum) * random();
}

int MathUtils::getNumWithProbability2(const std::vector<double>& probabilities) {
    // With weights 30 and 50, a draw of 20 gives index 0, 60 gives 1, and 90 lies beyond the sum
    // of 80 and gives 0.
    const double drawn = random() * 100;
    double sum = 0;
    for (size_t i = 0; i < probabilities.size(); ++i)
        if (drawn <= (sum += probabilities[i])) return static_cast<int>(i);
    return 0;
}

int MathUtils::addUpToLimit(int count, int amount) {
    using Limits = std::numeric_limits<int>;
    return static_cast<int>(std::clamp<int64_t>(int64_t{count} + amount, Limits::min(), Limits::max()));
}

double MathUtils::getDistance(double x1, double y1, double x2, double y2) {
    return std::hypot(x2 - x1, y2 - y1);
}

double MathUtils::getAngle(double x1, double y1, double x2, double y2) {
    // For points above each other, where the slope would divide by zero; y grows downward.
    // Otherwise, from (0, 0) to (1, 1), the arctangent gives 45, and 180 more make 225, between
    // right and down.
    double angle = y1 < y2 ? 270 : 90;
    if (x1 != x2) angle = 180 / std::numbers::pi * std::atan((y2 - y1) / (x2 - x1));
    if (x1 < x2) angle += 180;
    return angle < 0 ? angle + 360 : angle;
}

std::pair<double, double> MathUtils::divideByIntegerAndFractal(double a, double b) {
    const double whole = std::trunc((a - std::fmod(a, b)) / b);
    return {whole, a / b - whole};
}

}  // namespace game
