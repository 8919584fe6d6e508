/*
 * Makes a movie's display objects from its library, measures its layers and takes them down.
 */
#include "frondel/Movie.h"

#include "frondel/Layer.h"

namespace frondel {

void Movie::build() {
    Timeline::build();
    const auto make = [&](const LayerMold&, const KeyframeMold& keyframe) {
        engine::Node* display = _library->createDisplayObject(keyframe.ref);
        if (auto* image = dynamic_cast<engine::Image*>(display)) applyColor(*image, keyframe);
        return display;
    };
    buildLayers(make, _mold->flipbook());
    // The library serves only to make the layers, so the reference ends here.
    _library = nullptr;
}

void Movie::addBounds(engine::Bounds& bounds, const engine::Matrix& matrix) const {
    engine::Bounds own;
    for (const auto& layer : layers()) layer->addBounds(own, matrix);
    // A movie that shows nothing counts as a point at its own origin.
    if (own.isEmpty()) own.add(matrix.apply({0, 0}));
    bounds.add(own);
}

void Movie::dispose() {
    if (isDisposed()) return;
    Timeline::dispose();
    // The guard above keeps a second call from destroying the layers again.
    for (size_t i = layers().size(); i-- > 0;) layers()[i]->destroy();
}

}  // namespace frondel
