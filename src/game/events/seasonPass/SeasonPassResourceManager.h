#pragma once
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: the season pass's font.
class SeasonPassResourceManager : public Singleton {
public:
    static SeasonPassResourceManager* getInstance() { return singleton<SeasonPassResourceManager>(); }

    /// For a screen that has loaded its pictures.
    void registerFont() {}
    void unregisterFont() {}
};

}  // namespace game
