#pragma once

namespace game {

/// A view that is made in two steps: constructed, perhaps placed, then created.
class IView {
public:
    virtual void create() = 0;

protected:
    ~IView() = default;
};

}  // namespace game
