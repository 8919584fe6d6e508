#pragma once
#include "frondel/Timeline.h"

namespace frondel {

/// A motion for any object: its layer "animObj" moves a target that exists already, in place of a picture.
class SampleMovie : public Timeline {
public:
    SampleMovie(std::shared_ptr<const MovieMold> mold, double frameRate, const LibraryFrondel* library)
        : Timeline(std::move(mold), frameRate), _library(library) {}

    /// Takes the target in and shows the first frame; nothing else may be called before. With `isHandedBack`,
    /// the end calls `onRemove` and gives the target the place and look that it had.
    void startInit(engine::Node* target, bool isHandedBack = false, core::Callback<> onRemove = {});
    engine::Node* animTarget() const { return _target; }

    /// Puts the movie where the target stood, so that it moves about its own place.
    void setStartParamsToMovie();
    /// Ends a looping motion at its last frame and hands the target back in any case.
    void removeLoopMovie();
    /// Plays faster or slower; the length of a cycle stays.
    void setFrameRate(double frameRate) { _frameRate = frameRate; }

protected:
    void onStopped() override;
    void advanceLayers(double) override {}  // nested movies stand still

private:
    /// The place and look of an object.
    struct Look {
        double x, y, scaleX, scaleY, pivotX, pivotY, skewX, skewY, alpha;

        static Look of(const engine::Node& node);
        void giveTo(engine::Node& node) const;
    };

    void handBack();

    Ref<const LibraryFrondel> _library;
    Ref<engine::Node> _target;
    Look _start{};
    bool _isHandedBack = false;
    core::Callback<> _onRemove;
};

}  // namespace frondel
