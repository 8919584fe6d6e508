#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: keeps the double profit event.
class DoubleProfitLocalDataManager : public SavedSlice<AppData> {
public:
    DoubleProfitLocalDataManager()
        : SavedSlice({field<&AppData::doubleProfitLocalData>(), field<&AppData::doubleProfitLocalConfig>()}) {
    }
    static DoubleProfitLocalDataManager* getInstance() { return singleton<DoubleProfitLocalDataManager>(); }
};

}  // namespace game
