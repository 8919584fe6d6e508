#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/screens/Gate.h"

namespace game {

/// The curtain between the build event's screens. Its pictures stay loaded as long as the player stays there.
class BuildEventGate : public Gate {
public:
    /// The set's library has the curtain's two movies.
    static void loadResources(const ResourceLoadLibrary& set);
    static bool areResourcesLoaded();
    /// Also those that are still on their way.
    static void disposeResources();

protected:
    GateData createGateData() override;
};

}  // namespace game
