/*
 * Plays the frames of a mold: time becomes a frame number, the layers draw it, and the labels
 * passed on the way are sent to listeners. Ordinary playing and jumps both go through updateFrame,
 * where zero seconds mark a jump. Listeners may jump, stop or dispose the timeline in the middle
 * of this, so jumps are put off and the state is checked again after each dispatch.
 */
#include "frondel/Timeline.h"

#include "core/Error.h"
#include "core/Text.h"
#include "frondel/Layer.h"

namespace frondel {

using core::Error;
using core::join;

namespace {

/// Of a frame: so much may a sum of small steps fall short of the moment at which a frame begins.
constexpr double TOLERANCE = 1e-6;

/// Keeps a flag up until its scope is left, on whatever way.
struct Raised {
    explicit Raised(bool& flag) : flag(flag) { flag = true; }
    ~Raised() { flag = false; }

    bool& flag;
};

}  // namespace

Timeline::Timeline(std::shared_ptr<const MovieMold> mold, double frameRate)
    : _mold(std::move(mold)), _frameRate(frameRate) {
    setName(_mold->id);
}

Timeline::~Timeline() = default;

void Timeline::buildLayers(const DisplayMaker& make, bool isFlipbook) {
    for (const LayerMold& layer : _mold->layers) {
        _layers.push_back(std::make_unique<Layer>(this, layer, isFlipbook, make));
        _numFrames = std::max(_numFrames, layer.frames());
        if (isFlipbook) break;  // only the first layer counts
    }
    // The longest layer sets the length: 24 frames at 12 a second last 2 seconds.
    _duration = _numFrames / _frameRate;
    updateFrame(0, 0);
}

// Gives the first frame that bears the label, or -1, which extractFrame turns into an error.
int Timeline::getFrameForLabel(std::string_view label) const {
    const auto& labels = _mold->labels;
    for (size_t frame = 0; frame < labels.size(); ++frame)
        if (std::ranges::find(labels[frame], label) != labels[frame].end()) return static_cast<int>(frame);
    return -1;
}

int Timeline::extractFrame(const Position& position) const {
    if (const int* frame = std::get_if<int>(&position._place)) return *frame;
    const std::string& label = std::get<std::string>(position._place);
    const int frame = getFrameForLabel(label);
    if (frame < 0) throw Error(join("No such label '", label, "'"));
    return frame;
}

// Forgets the stop frame too, or the motion would end there again.
Timeline* Timeline::loop() {
    _state = State::PLAYING;
    _stopFrame = NO_FRAME;
    return this;
}

Timeline* Timeline::goTo(const Position& position) {
    updateFrame(extractFrame(position), 0);
    return this;
}

// The stop frame has to be set first, because play compares it with the current frame.
Timeline* Timeline::playTo(const Position& position) { return stopAt(position)->play(); }

Timeline* Timeline::stopAt(const Position& position) {
    _stopFrame = extractFrame(position);
    return this;
}

// Already at the stop frame, the timeline stays stopped instead of going round once more.
Timeline* Timeline::play() {
    _state = _frame == _stopFrame ? State::STOPPED : State::PLAYING;
    return this;
}

Timeline* Timeline::stop() {
    _state = State::STOPPED;
    return this;
}

Timeline* Timeline::playChildrenOnly() {
    _state = State::PLAYING_CHILDREN_ONLY;
    return this;
}

void Timeline::advanceTime(double seconds) {
    if (seconds < 0) throw Error(join("Invalid time [dt=", seconds, "]"));
    // The exchange comes first so that the skip is used up even by a stopped timeline.
    if (std::exchange(_skipsNextAdvance, false) || _state == State::STOPPED) return;
    if (_state == State::PLAYING && _numFrames > 1) moveOn(seconds);
    // A listener may have disposed the movie.
    if (!isDisposed()) advanceLayers(seconds);
}

void Timeline::advanceLayers(double seconds) {
    for (const auto& layer : _layers) layer->advanceTime(seconds);
}

// The tolerance lifts a time just short of a frame: 0.29999999 seconds at 10 a second give 3, not
// 2. The result is neither wrapped nor limited.
int Timeline::framesAt(double time) const { return static_cast<int>(time * _frameRate + TOLERANCE); }

void Timeline::moveOn(double seconds) {
    const double unwrapped = _playTime + seconds;
    _playTime = unwrapped;
    // Times within the tolerance of the end count as the end. Adding it before fmod makes them
    // wrap to the start instead of staying at the end, and max cuts off the tiny negative rest.
    // With 20 frames at 10 a second, 2.05 seconds become 0.05.
    if (_playTime * _frameRate >= _duration * _frameRate - TOLERANCE)
        _playTime =
            std::max(0.0, std::fmod(_playTime + TOLERANCE / _frameRate, _duration) - TOLERANCE / _frameRate);
    int newFrame = std::clamp(framesAt(_playTime), 0, _numFrames - 1);
    if (_stopFrame != NO_FRAME) {
        // Counts the frames still to go, round the end if need be: of 20 frames, from 18 to stop
        // frame 3 it is 20 - 18 + 3 = 5. The unwrapped time is compared with it, so a long step
        // can't leap over the stop.
        const int toStop = _frame <= _stopFrame ? _stopFrame - _frame : _numFrames - _frame + _stopFrame;
        if (framesAt(unwrapped) - _frame >= toStop) {
            _state = State::STOPPED;
            newFrame = _stopFrame;
        }
    }
    updateFrame(newFrame, seconds);
    // The state decides, not the stop frame: a label listener may have called stop, which also
    // completes the motion, or loop, which keeps it going.
    if (_state != State::STOPPED || isDisposed()) return;
    onStopped();
    completeEvent.dispatch();
}

void Timeline::updateFrame(int newFrame, double seconds) {
    if (newFrame < 0 || newFrame >= _numFrames)
        throw Error(join("Invalid frame [frame=", newFrame, " validRange=0-", _numFrames - 1, "]"));
    if (_isUpdatingFrame) {  // a listener asks for a jump: it follows when the labels have been sent
        // Of several jumps asked for meanwhile the last one wins. A frame out of range has thrown
        // before this, in the listener's own call.
        _pendingFrame = newFrame;
        return;
    }
    showFrame(newFrame, seconds);
    if (_pendingFrame != NO_FRAME && !isDisposed()) updateFrame(_pendingFrame, 0);
}

void Timeline::showFrame(int newFrame, double seconds) {
    // Already while the layers draw: a nested movie that they start over tells its labels.
    const Raised updating{_isUpdatingFrame};
    _pendingFrame = NO_FRAME;
    const bool isJump = seconds <= 0;
    // Going back counts as a wrap, even in a jump, so the layers are told to start over before
    // they draw.
    const bool isWrap = seconds >= _duration || newFrame < _frame;
    if (newFrame != _frame) drawLayers(newFrame, isWrap);
    if (isJump) _playTime = newFrame / _frameRate;

    // Changed after drawing but before the labels, so listeners already see the new frame.
    const int previous = std::exchange(_frame, newFrame);
    if (isJump)
        passLabels(newFrame, 1);
    else
        passLabels(previous + 1, newFrame - previous + (isWrap ? _numFrames : 0));
}

void Timeline::drawLayers(int newFrame, bool isWrap) {
    for (const auto& layer : _layers) {
        if (isWrap) layer->movieLooped();
        layer->drawFrame(newFrame);
    }
}

// A jump sends only the labels of its target. Playing starts after the previous frame: of 20
// frames, from 18 to 1 the count is 1 - 18 + 20 = 3, for frames 19, 0 and 1.
void Timeline::passLabels(int first, int count) {
    for (int i = 0; i < count; ++i)
        for (const std::string& label : _mold->labels[(first + i) % _numFrames]) {
            // A jump or disposal by a listener drops the labels that are left.
            if (_pendingFrame != NO_FRAME || isDisposed()) return;
            labelPassed.dispatch(label);
        }
}

void Timeline::addedToLayer() {
    goTo(0);
    // Keeps the first frame in place through the next advance.
    _skipsNextAdvance = true;
}

void Timeline::setTouchable(bool isTouchable) {
    for (const auto& layer : _layers) layer->setTouchable(isTouchable);
    Group::setTouchable(isTouchable);
}

void Timeline::dispose() {
    if (isDisposed()) return;
    stop();
    // Goes before Group::dispose, so these two events reach no listener during the teardown.
    labelPassed.destroy();
    completeEvent.destroy();
    Group::dispose();
    leaveClock();
}

}  // namespace frondel
