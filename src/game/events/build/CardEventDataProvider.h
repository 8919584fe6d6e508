#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: keeps the build event in its form with cards.
class CardEventDataProvider : public SavedSlice<AppData> {
public:
    CardEventDataProvider()
        : SavedSlice({field<&AppData::cardEventData>(), field<&AppData::cardEventTutorialSkip>(),
                      field<&AppData::cardEventCompletedLevelsCounter>()}) {}
    static CardEventDataProvider* getInstance() { return singleton<CardEventDataProvider>(); }
};

}  // namespace game
