/*
 * Bakes the pictures of a movie's key frames into one mesh batch, once, while the movie is built.
 * Each picture is made, coloured, placed and then added; the batch keeps what fits.
 */
#include "frondel/StaticMovie.h"

#include "core/Error.h"
#include "core/Text.h"
#include "frondel/Layer.h"

namespace frondel {

void MeshBatchSafe::add(const engine::Mesh& mesh, double alpha) {
    if (!canAdd(mesh))
        throw core::Error(core::join("TeskAPI Engine Error (MeshBatchSafe): MeshBatch", name(), " is full"));
    MeshBatch::add(mesh, alpha);
}

void MeshBatchSafe::dispose() {
    clear();
    MeshBatch::dispose();
}

void StaticMovie::build() {
    MeshBatchSafe::build();
    setName(_mold->id);
    for (const LayerMold& layer : _mold->layers) createStaLayer(this, layer, _library);
    // Mold and library are needed only for baking, so both references end here.
    _mold = nullptr;
    _library = nullptr;
}

void StaticMovie::createStaLayer(StaticMovie* movie, const LayerMold& layer, const LibraryFrondel* library) {
    for (const KeyframeMold& keyframe : layer.keyframes) {
        if (keyframe.isEmpty()) continue;
        engine::Node* display = library->createDisplayObject(keyframe.ref);
        auto* image = dynamic_cast<engine::Image*>(display);
        auto* baked = dynamic_cast<StaticMovie*>(display);
        if (image) applyColor(*image, keyframe);
        if (baked && keyframe.isColored()) baked->setColor(keyframe.multipliedColor());
        if (!image && !baked) continue;  // what moves by itself can't be baked
        display->setPosition(keyframe.x, keyframe.y);
        display->setScaleX(keyframe.scaleX);
        display->setScaleY(keyframe.scaleY);
        display->setSkewX(keyframe.skewX);
        display->setSkewY(keyframe.skewY);
        display->setPivot(keyframe.pivotX, keyframe.pivotY);
        // Only an Image or a StaticMovie gets this far, which is what makes the unchecked cast
        // hold. Alpha goes along as an argument instead of being set on the display object.
        movie->add(*static_cast<engine::Mesh*>(display), keyframe.alpha);
    }
}

// Testing first means that the base class's error for a full batch isn't thrown here.
void StaticMovie::add(const engine::Mesh& mesh, double alpha) {
    if (canAdd(mesh)) MeshBatchSafe::add(mesh, alpha);
}

}  // namespace frondel
