#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// Not built yet: keeps the build event in its form with decorations.
class DecorEventDataProvider : public SavedSlice<AppData> {
public:
    DecorEventDataProvider()
        : SavedSlice({field<&AppData::buildEvent>(), field<&AppData::buildEventTutorialSkip>(),
                      field<&AppData::buildEventCompletedLevelsCounter>()}) {}
    static DecorEventDataProvider* getInstance() { return singleton<DecorEventDataProvider>(); }

    /// Whether the event runs and its levels can be played.
    bool canUseLives() const { return false; }
};

}  // namespace game
