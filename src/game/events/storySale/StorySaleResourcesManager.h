#pragma once
#include "game/app/Singleton.h"

namespace game {

/// Not built yet: fetches the story sale's pictures.
class StorySaleResourcesManager : public Singleton {
public:
    static StorySaleResourcesManager* getInstance() { return singleton<StorySaleResourcesManager>(); }

    bool isBundlesLoaded = false;
};

}  // namespace game
