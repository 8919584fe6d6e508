#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: to which groups the player belongs.
class UserSegmentsManager : public SavedSlice<AppData> {
public:
    UserSegmentsManager() : SavedSlice({field<&AppData::userSegments>()}) {}
    static UserSegmentsManager* getInstance() { return singleton<UserSegmentsManager>(); }
};

}  // namespace game
