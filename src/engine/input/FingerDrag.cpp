#include "engine/input/FingerDrag.h"

#include <utility>

namespace engine {

namespace {

constexpr double MEMORY = 0.1;   // seconds
constexpr double MOMENT = 1e-6;  // frames don't add up exactly

}  // namespace

void FingerDrag::begin(int finger, Point place) {
    if (!isHeld()) _steps.clear();
    _fingers.push_back({finger, place});
}

Point FingerDrag::move(int finger, Point place) {
    const auto found = std::ranges::find(_fingers, finger, &Finger::id);
    if (found == _fingers.end()) return {};
    const Point way = place - std::exchange(found->place, place);
    if (finger != _fingers.back().id) return {};
    _way = _way + way;
    return way;
}

bool FingerDrag::end(int finger) {
    return std::erase_if(_fingers, [&](const Finger& one) { return one.id == finger; }) > 0;
}

void FingerDrag::advance(double seconds) {
    while (!_steps.empty() && timeOfSteps() + seconds > MEMORY + MOMENT) _steps.erase(_steps.begin());
    _steps.push_back({seconds, std::exchange(_way, {})});
}

Point FingerDrag::speed() const {
    Point way;
    for (const Step& step : _steps) way = way + step.way;
    return _steps.empty() ? way : way * (1 / timeOfSteps());
}

double FingerDrag::timeOfSteps() const {
    double seconds = 0;
    for (const Step& step : _steps) seconds += step.seconds;
    return seconds;
}

}  // namespace engine
