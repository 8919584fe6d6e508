/*
 * Keeps on the stage the one object that a row of key frames shows at a given frame. The
 * constructor makes the objects beforehand and hides all but the first; drawFrame then moves the
 * cursor `_keyframe`, lets show swap the object, and places it on a key frame or between two.
 * While drawing, the cursor goes forward only, so movieLooped has to be called before an earlier
 * frame is drawn. The mold is held by reference and must outlive the layer.
 */
#include "frondel/Layer.h"

#include "core/Error.h"
#include "core/Text.h"
#include "frondel/Movie.h"

namespace frondel {

using core::make;

void applyColor(engine::Image& image, const KeyframeMold& keyframe) {
    if (image.color() != engine::WHITE) return;
    // Multipliers go before the tint: a key frame with both is coloured by the multipliers, and
    // the offsets are set only along with them.
    if (keyframe.isColored()) {
        image.setColor(keyframe.multipliedColor());
        image.setColorOffset(keyframe.redOffset, keyframe.greenOffset, keyframe.blueOffset);
    } else if (const auto tint = keyframe.tint()) {
        image.setColor(*tint);
    }
}

Layer::Layer(Timeline* movie, const LayerMold& mold, bool isFlipbook, const DisplayMaker& make)
    : _mold(mold), _numFrames(mold.frames()) {
    if (mold.keyframes.empty())
        throw core::Error(core::join("Tesk: no keyframes at ", movie->name(), " movie at layer ", mold.name));
    const bool isEmpty = std::ranges::all_of(mold.keyframes, &KeyframeMold::isEmpty);
    // `_displays` stays empty here, by which drawFrame and addBounds know that there is nothing to
    // do. The bare group still carries the layer's name.
    if (isEmpty && !isFlipbook) {
        _current = movie->addChild(core::make<engine::Group>());
        _current->setName(mold.name);
        return;
    }
    for (const KeyframeMold& keyframe : mold.keyframes) {
        // Neighbours with the same ref share one object; the refs a, a, b, a make three. Looking
        // one back is allowed because `_displays` is empty only at the first key frame.
        const bool isSame = !_displays.empty() && keyframe.ref == (&keyframe - 1)->ref;
        if (isSame) {
            _displays.push_back(_displays.back());
            continue;
        }
        _displays.push_back(keyframe.isEmpty() ? core::make<engine::Group>().get() : make(mold, keyframe));
        _displays.back()->setVisible(false);
        movie->addChild(_displays.back().get());
    }
    _current = _displays.front();
    _playing = dynamic_cast<engine::Animatable*>(_current.get());
    _current->setVisible(true);
    _current->setName(mold.name);
}

void Layer::drawFrame(int frame) {
    if (_displays.empty()) return;
    const auto& keyframes = _mold.keyframes;
    // Past the layer's own end. The flag makes the next drawn frame call show, since the cursor
    // has jumped without changing `_current`.
    if (frame >= _numFrames) {
        _current->setVisible(false);
        _keyframe = keyframes.size() - 1;
        _needsKeyframeUpdate = true;
        return;
    }
    // One call may pass several key frames: with indexes 0, 5 and 9, frame 7 leaves the cursor at
    // the second.
    while (_keyframe + 1 < keyframes.size() && keyframes[_keyframe + 1].index <= frame) {
        ++_keyframe;
        _needsKeyframeUpdate = true;
    }
    if (std::exchange(_needsKeyframeUpdate, false)) show(_keyframe);

    const KeyframeMold& keyframe = keyframes[_keyframe];
    const bool isStill = _keyframe + 1 == keyframes.size() || keyframe.index == frame || !keyframe.tweened;
    if (isStill)
        place(keyframe);
    else
        placeBetween(keyframe, keyframes[_keyframe + 1], frame);
    // Pivot and visibility aren't blended; they hold until the next key frame.
    _current->setPivot(keyframe.pivotX, keyframe.pivotY);
    _current->setVisible(keyframe.visible);
}

void Layer::show(size_t keyframe) {
    engine::Node* next = _displays[keyframe];
    // A shared object goes on undisturbed from one key frame to the next.
    if (next == _current) return;
    _current->setName("");
    _current->setVisible(false);
    _current = next;
    _playing = dynamic_cast<engine::Animatable*>(next);
    if (auto* movie = dynamic_cast<Movie*>(next)) movie->addedToLayer();
    next->setName(_mold.name);
}

void Layer::place(const KeyframeMold& keyframe) const {
    _current->setPosition(keyframe.x, keyframe.y);
    _current->setScaleX(keyframe.scaleX);
    _current->setScaleY(keyframe.scaleY);
    _current->setSkewX(keyframe.skewX);
    _current->setSkewY(keyframe.skewY);
    _current->setAlpha(keyframe.alpha);
}

void Layer::placeBetween(const KeyframeMold& keyframe, const KeyframeMold& next, int frame) const {
    // Frame 15 of a key frame at 10 that lasts 20 gives 0.25. An ease of -1 makes 0.4375 of it, 1
    // makes 0.0625, and 0.5 lies halfway between linear and that: 0.15625.
    double part = static_cast<double>(frame - keyframe.index) / keyframe.duration;
    if (const double ease = keyframe.ease; ease != 0) {
        const double curve = ease < 0 ? 1 - (1 - part) * (1 - part) : part * part;
        part = std::abs(ease) * curve + (1 - std::abs(ease)) * part;
    }
    const auto between = [&](double KeyframeMold::*field) {
        return keyframe.*field + (next.*field - keyframe.*field) * part;
    };
    _current->setPosition(between(&KeyframeMold::x), between(&KeyframeMold::y));
    _current->setScaleX(between(&KeyframeMold::scaleX));
    _current->setScaleY(between(&KeyframeMold::scaleY));
    _current->setSkewX(between(&KeyframeMold::skewX));
    _current->setSkewY(between(&KeyframeMold::skewY));
    _current->setAlpha(between(&KeyframeMold::alpha));
}

void Layer::movieLooped() {
    // Without the flag the last object would stay: the cursor may already be right at 0, and then
    // drawFrame has no step to notice.
    _needsKeyframeUpdate = true;
    _keyframe = 0;
}

void Layer::advanceTime(double seconds) {
    if (_playing) _playing->advanceTime(seconds);
}

void Layer::addBounds(engine::Bounds& bounds, const engine::Matrix& matrix) const {
    if (!_displays.empty() && !_mold.keyframes[_keyframe].isEmpty())
        _current->addBounds(bounds, matrix * _current->matrix());
}

void Layer::setTouchable(bool isTouchable) {
    for (engine::Node* display : _displays) display->setTouchable(isTouchable);
}

void Layer::destroy() {
    for (size_t i = _displays.size(); i-- > 0;) {
        _displays[i]->removeFromParent();
        _displays[i]->dispose();
    }
    // For the layer without displays, whose group is held by `_current` alone.
    _current->removeFromParent();
    _current->dispose();
}

}  // namespace frondel
