#pragma once
// Nothing calls it yet: it is for views that are placed before they draw.
#include "engine/scene/Geometry.h"

namespace game {

/// A view that is made in two steps: constructed, perhaps placed, then created.
class IView {
public:
    virtual void create() = 0;
    virtual void destroy() = 0;
    virtual void setPosition(engine::Point position) = 0;

protected:
    ~IView() = default;
};

}  // namespace game
