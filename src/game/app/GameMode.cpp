/*
 * Keeps the mode in one shared record, NORMAL until another is set; campaignLevel asks for the
 * player's data in NORMAL alone.
 */
#include "game/app/GameMode.h"

#include "game/app/AppData.h"

namespace game {

namespace {

struct PlayedMode {
    GameMode::Mode mode = GameMode::NORMAL;
};

}  // namespace

GameMode::Mode GameMode::GetMode() { return singleton<PlayedMode>()->mode; }
void GameMode::set(Mode mode) { singleton<PlayedMode>()->mode = mode; }

int GameMode::campaignLevel() { return isNormal() ? appData()->levelNum : 0; }

}  // namespace game
