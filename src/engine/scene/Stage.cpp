#include "engine/scene/Stage.h"

namespace engine {

void Stage::resize(double width, double height) {
    _width = width;
    _height = height;
    resized.dispatch();
}

Node* Stage::hit(Point point) {
    Node* found = Group::hit(point);
    return found ? found : this;
}

}  // namespace engine
