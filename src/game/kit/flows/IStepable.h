#pragma once

namespace game {

/// Its screen calls it 60 times a second.
class IStepable {
public:
    virtual void step() = 0;

protected:
    ~IStepable() = default;
};

}  // namespace game
