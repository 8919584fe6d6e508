#pragma once
#include <functional>
#include <variant>

#include "engine/anim/Clock.h"
#include "engine/scene/Group.h"
#include "frondel/LibraryFrondel.h"

namespace frondel {

class Layer;

/// A frame by its number or by a label.
class Position {
public:
    Position(int frame) : _place(frame) {}
    Position(std::string_view label) : _place(std::string(label)) {}
    Position(const char* label) : _place(std::string(label)) {}
    Position(double) = delete;  // there is nothing between two frames

private:
    friend class Timeline;
    std::variant<int, std::string> _place;
};

/// Layers of key frames, played frame by frame on the clock that it is added to. What its layers show is all
/// made when it is built; playing only moves, scales and hides.
class Timeline : public engine::Group, public engine::Animatable {
public:
    enum class State { STOPPED, PLAYING_CHILDREN_ONLY, PLAYING };

    int frame() const { return _frame; }
    int numFrames() const { return _numFrames; }
    bool isPlaying() const { return _state == State::PLAYING; }
    bool hasLabel(std::string_view label) const { return getFrameForLabel(label) >= 0; }
    int getFrameForLabel(std::string_view label) const;  // the first one; -1 when absent

    // All answer with the movie, so that calls chain: movie->goTo(0)->playTo("end").
    Timeline* loop();
    Timeline* playOnce() { return playTo(LAST_FRAME); }
    Timeline* goTo(const Position& position);  // plays on, or not, as before
    Timeline* playTo(const Position& position);
    Timeline* stopAt(const Position& position);
    Timeline* play();  // stays stopped on the frame it was to stop at
    Timeline* stop();
    Timeline* playChildrenOnly();

    core::EventSender<std::string> labelPassed{this};
    /// A movie made without an end callback has none: it is destroyed.
    core::EventSender<> completeEvent{this};

    void advanceTime(double seconds) override;
    bool isOver() const override { return isDisposed(); }
    void setTouchable(bool isTouchable) override;
    void dispose() override;

protected:
    /// Makes what a key frame of a layer shows.
    using DisplayMaker = std::function<engine::Node*(const LayerMold&, const KeyframeMold&)>;

    Timeline(std::shared_ptr<const MovieMold> mold, double frameRate);
    ~Timeline() override;

    /// Fills the layers and goes to the first frame.
    void buildLayers(const DisplayMaker& make, bool isFlipbook);
    void onRemovedFromStage() override { leaveClock(); }

    /// The movie has stopped by itself; `completeEvent` follows.
    virtual void onStopped() {}
    /// Moves on what the layers show.
    virtual void advanceLayers(double seconds);

    const std::vector<std::unique_ptr<Layer>>& layers() const { return _layers; }

    std::shared_ptr<const MovieMold> _mold;
    double _frameRate;

private:
    friend class Layer;
    static constexpr int NO_FRAME = -1;

    int extractFrame(const Position& position) const;
    int framesAt(double time) const;
    void moveOn(double seconds);
    void updateFrame(int newFrame, double seconds);
    void showFrame(int newFrame, double seconds);
    void drawLayers(int newFrame, bool isWrap);
    void passLabels(int first, int count);
    void addedToLayer();

    std::vector<std::unique_ptr<Layer>> _layers;
    State _state = State::PLAYING;
    int _frame = NO_FRAME, _stopFrame = NO_FRAME, _pendingFrame = NO_FRAME;
    int _numFrames = 0;
    double _playTime = 0, _duration = 0;
    bool _isUpdatingFrame = false, _skipsNextAdvance = false;
};

}  // namespace frondel
