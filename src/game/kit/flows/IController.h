#pragma once

namespace game {

/// Logic that comes to an end.
class IController {
public:
    virtual bool isDisposed() const = 0;

protected:
    ~IController() = default;
};

}  // namespace game
