#pragma once
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: fetches the season pass's pictures.
class SeasonPassResourceManager : public Singleton {
public:
    static SeasonPassResourceManager* getInstance() { return singleton<SeasonPassResourceManager>(); }

    bool isBundlesLoaded = false;
    /// Its font, for a screen that has loaded its pictures.
    void registerFont() {}
    void unregisterFont() {}
};

}  // namespace game
