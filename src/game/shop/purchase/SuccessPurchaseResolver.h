#pragma once

namespace game {

/// Not built yet: gives the player what was bought.
class SuccessPurchaseResolver {
public:
    /// Listens to the device's store from now on. As long as there is nothing to give, nobody listens: the
    /// store keeps its purchases until then.
    static void initStore() {}
};

}  // namespace game
