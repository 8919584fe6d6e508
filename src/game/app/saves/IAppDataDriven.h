#pragma once

namespace game {

/// A feature's slice of the saved state, under keys of its own in the same store. The saved state calls all
/// slices in their order, after its own fields.
class IAppDataDriven {
public:
    virtual ~IAppDataDriven() = default;

    /// Completes a save that is older than the feature, before anything is read.
    virtual void init() = 0;
    /// Puts the slice into the store. It must not ask for a save: one is under way.
    virtual void write() = 0;
    virtual void read() = 0;
    /// A new player begins.
    virtual void clear() = 0;
};

}  // namespace game
