#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// What the sync of the boosters has taken from the server already, and so must not take again.
class BoostersSyncState : public SavedSlice<BoostersSyncState> {
public:
    BoostersSyncState()
        : SavedSlice({field<&BoostersSyncState::takenBoosterGifts>(),
                      field<&BoostersSyncState::playersWithSeenBoosters>()}) {}
    static BoostersSyncState* getInstance() { return singleton<BoostersSyncState>(); }

    Value takenBoosterGifts;  // given here, but perhaps still in the record: by player, then by its fields
    std::vector<std::string> playersWithSeenBoosters;
};

}  // namespace game
