#pragma once
#include "frondel/Timeline.h"

namespace frondel {

/// A timeline animation of a library. It leaves its clock when it leaves the stage.
class Movie : public Timeline {
public:
    Movie(std::shared_ptr<const MovieMold> mold, double frameRate, const LibraryFrondel* library)
        : Timeline(std::move(mold), frameRate), _library(library) {}

    /// What its layers show now, hidden or not.
    void addBounds(engine::Bounds& bounds, const engine::Matrix& matrix) const override;
    void dispose() override;

protected:
    void build() override;

private:
    friend class MoviePlayer;

    Ref<const LibraryFrondel> _library;
    core::Weak<Object> _player;  // that moves it on, if any does
};

}  // namespace frondel
