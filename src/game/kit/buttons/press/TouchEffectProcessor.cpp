#include "game/kit/buttons/press/TouchEffectProcessor.h"

namespace game {

namespace {

constexpr std::string_view SPRING = "easeOutBack";

}  // namespace

TouchEffectProcessor* TouchEffectProcessor::setFilter(const ColorMatrix& filter) {
    _filter = filter;
    return this;
}

TouchEffectProcessor* TouchEffectProcessor::setUseDefaultOrigin(bool isUsed) {
    _useDefaultOrigin = isUsed;
    return this;
}

void TouchEffectProcessor::onTouchBegan() {
    if (isDisposed() || std::exchange(_isPressed, true)) return;
    _motion.begin();
    const double scale = _strength.scale, margin = _useDefaultOrigin ? 0 : (1 - scale) / 2;
    const Node& target = *_motion.object();
    _motion.moveTo({scale, scale, {margin * target.width(), margin * target.height()}}, _strength.seconds)
        .ease(SPRING);
    if (_filter) darken();
}

void TouchEffectProcessor::onTouchEnded() {
    if (isDisposed() || !std::exchange(_isPressed, false)) return;
    _motion.stop();
    _motion.moveBack(_strength.seconds).ease(SPRING);
    if (_filter) brighten();
}

void TouchEffectProcessor::darken() {
    Node& target = *_motion.object();
    _cachedFilter = target.filter() ? std::optional(*target.filter()) : std::nullopt;
    target.setFilter(_cachedFilter.value_or(ColorMatrix()).then(*_filter));
}

void TouchEffectProcessor::brighten() {
    if (_cachedFilter)
        _motion.object()->setFilter(*_cachedFilter);
    else
        _motion.object()->removeFilter();
}

void TouchEffectProcessor::dispose() {
    _motion.stop();
    _motion = PressMotion();
}

}  // namespace game
