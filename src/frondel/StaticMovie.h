#pragma once
#include "engine/anim/Clock.h"
#include "frondel/LibraryFrondel.h"

namespace frondel {

/// A mesh batch that says when it is full.
class MeshBatchSafe : public engine::MeshBatch {
public:
    void add(const engine::Mesh& mesh, double alpha = 1) override;
    void dispose() override;
};

/// What stands in a movie's place without moving.
class BaseMovie : public engine::Animatable {
public:
    void advanceTime(double) override {}
};

/// A movie baked once into one mesh: all pictures of all its key frames lie on top of each other.
class StaticMovie : public MeshBatchSafe, public BaseMovie {
public:
    StaticMovie(std::shared_ptr<const MovieMold> mold, const LibraryFrondel* library)
        : _mold(std::move(mold)), _library(library) {}

    /// Bakes one layer into a movie that is there already.
    static void createStaLayer(StaticMovie* movie, const LayerMold& layer, const LibraryFrondel* library);

    /// What doesn't fit is left out.
    void add(const engine::Mesh& mesh, double alpha = 1) override;
    bool isOver() const override { return isDisposed(); }

protected:
    void build() override;
    void onRemovedFromStage() override { leaveClock(); }

private:
    std::shared_ptr<const MovieMold> _mold;  // both only until it is baked
    Ref<const LibraryFrondel> _library;
};

}  // namespace frondel
