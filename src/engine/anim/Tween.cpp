#include "engine/anim/Tween.h"

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"

namespace engine {

namespace {

double mixColors(double from, double to, double way) {
    const auto start = static_cast<uint32_t>(from), end = static_cast<uint32_t>(to);
    uint32_t color = 0;
    for (const int shift : {16, 8, 0}) {
        const double channel = std::lerp(start >> shift & 0xFF, end >> shift & 0xFF, way);
        color |= static_cast<uint32_t>(std::clamp(channel, 0.0, 255.0)) << shift;
    }
    return color;
}

}  // namespace

Tween::Tween(Object* target, double seconds)
    // Never 0: legs without any length would never use up the time of a frame.
    : _target(target), _node(dynamic_cast<Node*>(target)), _duration(std::max(seconds, MOMENT)) {}

Tween& Tween::to(const Property& property, double value) {
    if (!_target) return *this;
    void* const owner = property.ownerIn(*_target);
    if (!owner) throw ArgumentError(join(_target->className(), " has no \"", property.name, "\" to move"));
    _changes.push_back({property, owner, 0, value});
    return *this;
}

Tween& Tween::along(Path path) {
    if (!_target) return *this;
    if (!_node) throw ArgumentError(join(_target->className(), " has no place to fly from"));
    _path = std::move(path);
    return *this;
}

Tween& Tween::delay(double seconds) {
    _time = -seconds;
    return *this;
}

Tween& Tween::ease(std::string_view name) { return ease(singleton<EasingTable>()->find(name)); }

Tween& Tween::ease(Easing easing) {
    _easing = std::move(easing);
    return *this;
}

Tween& Tween::repeat(int times, bool isReversing, double pause) {
    _legs = times;
    _isReversing = isReversing;
    _pause = pause;
    return *this;
}

Tween& Tween::onUpdate(Callback<> call) {
    _onUpdate = std::move(call);
    return *this;
}

Tween& Tween::onComplete(Callback<> call) {
    _onComplete = std::move(call);
    return *this;
}

Tween& Tween::tieTo(Object* owner) {
    _owner = owner;
    _isTied = true;
    return *this;
}

bool Tween::isAbandoned() const {
    return (_node && _node->isDisposed()) || (_isTied && (!_owner || _owner->isRetired()));
}

void Tween::advanceTime(double seconds) {
    _time += seconds;
    if (_time < -MOMENT) return;
    if (!_hasBegun) begin();
    while (!isLastLeg() && _time >= _duration + _pause) {
        _time -= _duration + _pause;
        ++_leg;
    }
    _isOver = isLastLeg() && _time > _duration - MOMENT;
    show(_isOver ? 1 : std::clamp(_time / _duration, 0.0, 1.0));

    const Clock* const before = clock();
    _onUpdate();
    // The update may have ended it: by its target, by its owner, or by taking it off the clock.
    if (!_isOver || isAbandoned() || clock() != before) return;
    leaveClock();
    _onComplete();
}

void Tween::begin() {
    _hasBegun = true;
    for (Change& change : _changes) change.start = change.property.get(change.owner);
    if (_path) _path->startAt(_node->position());
}

void Tween::show(double part) {
    if (_isReversing && _leg % 2 == 1) part = 1 - part;
    // Start and end are exact, whatever the curve makes of them.
    const double way = _easing && part > 0 && part < 1 ? _easing(part) : part;
    for (const Change& change : _changes) change.show(way);
    if (_path) _node->setPosition(_path->at(way));
}

void Tween::Change::show(double way) const {
    property.set(owner, property.isColor ? mixColors(start, end, way) : std::lerp(start, end, way));
}

}  // namespace engine
