#pragma once
#include "engine/scene/Mesh.h"
#include "game/app/Framework.h"

namespace game {

/// Falls a little off the vertical, and begins again at the top when it has left the screen.
class SnowFlake {
public:
    /// From 1, the small faint slow ones at the back, to 3, the large bright fast ones at the front.
    explicit SnowFlake(int layerNum);

    Image* content() const { return _image; }
    double dx, dy;  // of each step

    void step(double windPower);

private:
    Ref<Image> _image;
    double _rotSpeed = 0;
};

}  // namespace game
