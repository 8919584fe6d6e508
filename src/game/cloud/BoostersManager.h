#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Brings gifts of the studio, which stand in the player's record.
class BoostersManager : public SavedSlice<BoostersManager> {
public:
    BoostersManager() : SavedSlice({field<&BoostersManager::_takenBoosterGifts>()}) {}
    static BoostersManager* getInstance() { return singleton<BoostersManager>(); }

    /// Whenever that was read. `update` takes what has to be written back to it.
    void syncExtraBoosters(const Value& player, Value& update);
    /// An update has arrived, perhaps that one.
    void onUpdated(const Value& update);

    /// For a player who begins anew.
    void setDefaultBoostersCount();

private:
    Value _takenBoosterGifts;  // given here, but perhaps still in the record: by player, then by its fields
};

}  // namespace game
