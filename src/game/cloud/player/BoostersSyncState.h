#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// What the sync of the boosters has left half done. It is saved, for the program may end at any step.
class BoostersSyncState : public SavedSlice<BoostersSyncState> {
public:
    BoostersSyncState()
        : SavedSlice({field<&BoostersSyncState::takenBoosterGifts>(),
                      field<&BoostersSyncState::areAccountBoostersDue>()}) {}
    static BoostersSyncState* getInstance() { return singleton<BoostersSyncState>(); }

    Value takenBoosterGifts;             // given here, but perhaps still in the record: by its fields
    bool areAccountBoostersDue = false;  // the device has gone over to a player whose boosters it hasn't seen
};

}  // namespace game
