#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Keeps the double profit event.
class DoubleProfitLocalDataManager : public SavedSlice<AppData> {
public:
    DoubleProfitLocalDataManager()
        : SavedSlice({field<&AppData::doubleProfitLocalData>(), field<&AppData::doubleProfitLocalConfig>()}) {
    }
    static DoubleProfitLocalDataManager* getInstance() { return singleton<DoubleProfitLocalDataManager>(); }
};

}  // namespace game
