#pragma once

namespace game {

/// The advert at the foot of the screen, as far as layouts care: `global<IBanner>()->adHeight()`.
class IBanner {
public:
    /// What they keep free at the bottom: the banner and the safe zone.
    virtual double adHeight() const = 0;

protected:
    ~IBanner() = default;
};

}  // namespace game
