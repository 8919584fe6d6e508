#pragma once
#include "game/app/saves/IAppDataDriven.h"
#include "game/levels/files/LevelsConfigVO.h"

namespace game {

/// The saved word on which level files are in play.
class LevelsLoaderDataProvider : public Object, public IAppDataDriven {
public:
    static LevelsLoaderDataProvider* getInstance() { return singleton<LevelsLoaderDataProvider>(); }

    LevelsConfigVO localData;

    void init() override {}
    void read() override;
    void write() override;
    void clear() override { localData = {}; }
};

}  // namespace game
