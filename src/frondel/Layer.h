#pragma once
#include "frondel/Timeline.h"

namespace frondel {

/// A row of key frames. It shows one object at a time: the current key frame's, moved on its way to the next.
class Layer {
public:
    using DisplayMaker = std::function<engine::Node*(const LayerMold&, const KeyframeMold&)>;

    /// Adds all that it will ever show to the movie.
    Layer(Timeline* movie, const LayerMold& mold, bool isFlipbook, const DisplayMaker& make);

    void drawFrame(int frame);
    /// The movie starts over, or jumps back.
    void movieLooped();
    void advanceTime(double seconds);

    void addBounds(engine::Bounds& bounds, const engine::Matrix& matrix) const;
    void setTouchable(bool isTouchable);
    void destroy();

private:
    void show(size_t keyframe);
    void place(const KeyframeMold& keyframe) const;
    void placeBetween(const KeyframeMold& keyframe, const KeyframeMold& next, int frame) const;

    const LayerMold& _mold;
    int _numFrames;
    std::vector<Ref<engine::Node>>
        _displays;  // one for each key frame; none when the layer never shows anything
    Ref<engine::Node> _current;
    engine::Animatable* _playing = nullptr;  // the current one, if it moves by itself
    size_t _keyframe = 0;
    bool _needsKeyframeUpdate = false;
};

/// Colours an image as its key frame says, unless it has a colour of its own.
void applyColor(engine::Image& image, const KeyframeMold& keyframe);

}  // namespace frondel
