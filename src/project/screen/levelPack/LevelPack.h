/*
 * Declares the map screen, which keeps the data it was opened with for as long as it lives.
 */
#pragma once
#include "project/screen/Screen.h"
#include "project/screen/levelPack/data/LevelPackInitData.h"

namespace game {

/// The level map.
class LevelPack : public Screen {
public:
    explicit LevelPack(LevelPackInitData data) : Screen(ScreenNames::LEVEL_PACK), _data(data) {}

private:
    LevelPackInitData _data;
};

}  // namespace game
