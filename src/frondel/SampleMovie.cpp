/*
 * Runs a timeline on a target that exists already, and can give the target its first look back
 * when the motion ends.
 */
#include "frondel/SampleMovie.h"

namespace frondel {

namespace {

constexpr std::string_view TARGET_LAYER = "animObj";

}  // namespace

SampleMovie::Look SampleMovie::Look::of(const engine::Node& node) {
    return {node.x(),      node.y(),     node.scaleX(), node.scaleY(), node.pivotX(),
            node.pivotY(), node.skewX(), node.skewY(),  node.alpha()};
}

void SampleMovie::Look::giveTo(engine::Node& node) const {
    node.setPosition(x, y);
    node.setScaleX(scaleX);
    node.setScaleY(scaleY);
    node.setPivot(pivotX, pivotY);
    node.setSkewX(skewX);
    node.setSkewY(skewY);
    node.setAlpha(alpha);
}

void SampleMovie::startInit(engine::Node* target, bool isHandedBack, core::Callback<> onRemove) {
    _target = target;
    // Has to be taken before buildLayers, which shows the first frame and may move the target.
    _start = Look::of(*target);
    _isHandedBack = isHandedBack;
    if (isHandedBack) _onRemove = std::move(onRemove);
    const auto make = [&](const LayerMold& layer, const KeyframeMold& keyframe) {
        return layer.name == TARGET_LAYER ? target : _library->createDisplayObject(keyframe.ref);
    };
    buildLayers(make, false);
    _library = nullptr;
}

void SampleMovie::setStartParamsToMovie() { _start.giveTo(*this); }

void SampleMovie::removeLoopMovie() {
    stop();
    goTo(numFrames() - 1);
    handBack();
}

// Runs before completeEvent is sent, so its listeners find the target handed back already.
void SampleMovie::onStopped() {
    if (_isHandedBack) handBack();
}

// The callback comes first and still sees the target as the motion left it; only then is the old
// look restored.
void SampleMovie::handBack() {
    _onRemove();
    if (_target) _start.giveTo(*_target);
}

}  // namespace frondel
