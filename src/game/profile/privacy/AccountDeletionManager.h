#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: a player's wish to be forgotten.
class AccountDeletionManager : public SavedSlice<AppData> {
public:
    AccountDeletionManager() : SavedSlice({field<&AppData::accountDeletionLocalData>()}) {}
    static AccountDeletionManager* getInstance() { return singleton<AccountDeletionManager>(); }

    bool accountDeleted = false;
};

}  // namespace game
