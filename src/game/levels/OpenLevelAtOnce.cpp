#include "game/levels/OpenLevelAtOnce.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/PreLevelPlayResolver.h"

namespace game {

bool canOpenLevelAtOnce() {
    const Application* game = global<Application>();
    return game && game->wasLoadedToResponsiveState && !game->gate;
}

void openLevelAtOnce(int levelNum) {
    appData()->needShowStory = false;
    appData()->setMaxDoneLevel(levelNum - 1);
    appData()->levelNum = levelNum;
    CommonLoad::whenUIIsLoaded(on(app(), [levelNum] {
        make<PreLevelPlayResolver>()->resolveAction(
            {.levelNum = levelNum, .dialogParent = PreLevelData::LEVEL_PACK});
    }));
}

void openLevelAtOnce(LevelData level) {
    constexpr int PLAIN_LEVEL = 28;
    if (level.num == 0) level.num = PLAIN_LEVEL;
    app()->levelDataProvider->standIn(level);
    openLevelAtOnce(level.num);
}

}  // namespace game
