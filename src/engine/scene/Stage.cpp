#include "engine/scene/Stage.h"

namespace engine {

void Stage::resize(double width, double height) {
    _width = width;
    _height = height;
    resized.dispatch();
}

}  // namespace engine
