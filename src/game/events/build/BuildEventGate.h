#pragma once
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/screens/Gate.h"

namespace game {

class Screen;

/// The curtain between the build event's screens, its levels too. Its pictures stay loaded as long as the
/// player stays there.
class BuildEventGate : public Gate {
public:
    /// This one for the event's screens, if it is loaded; otherwise the usual one.
    static Ref<Gate> createFor(const Screen* incoming);

    /// The set's library has the curtain's two movies.
    static void loadResources(const ResourceLoadLibrary& set);
    static bool areResourcesLoaded();
    /// Also those that are still on their way.
    static void disposeResources();

    void resume() override;

protected:
    void build() override;
    GateData createGateData() override;

private:
    Ref<Node> _sign;  // behind the words
};

}  // namespace game
