#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The race against other players.
class CompetitionManager : public Object {
public:
    bool isEventAvailableAndAtlasReady() const { return false; }
};

}  // namespace game
