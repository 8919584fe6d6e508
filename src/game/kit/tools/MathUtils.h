#pragma once
#include <cstdint>
#include <functional>
#include <numbers>
#include <utility>
#include <vector>

namespace game {

/// Chance: numbers from 0 up to 1. A test or a script gives its own, so that a game can be repeated.
struct RandomSource {
    RandomSource();

    std::function<double()> next;
    /// From now on the same numbers come in the same order.
    void seed(uint64_t seed);
};

constexpr double toRadians(double degrees) { return degrees * std::numbers::pi / 180; }

class MathUtils {
public:
    /// From 0, and below 1.
    static double random();
    /// Both bounds can come. Give the smaller one first.
    static int getRandomInt(int fromNum, int toNum);
    /// From the first, and below the second.
    static double getRandom(double fromNum, double toNum);
    /// An index, as often as its weight in percent says. What is missing to 100 goes to the first.
    static int getNumWithProbability2(const std::vector<double>& probabilities);

    /// What is too much stays at the largest number: amounts from outside must not turn into debts.
    static int addUpToLimit(int count, int amount);

    static double getDistance(double x1, double y1, double x2, double y2);
    /// The direction in which the second point lies, in degrees: left 0, up 90, right 180, down 270.
    static double getAngle(double x1, double y1, double x2, double y2);
    /// The whole part of a / b, and what is left of the quotient: 45 / 22 gives 2 and 1/22.
    static std::pair<double, double> divideByIntegerAndFractal(double a, double b);
};

}  // namespace game
