/*
 * Reads the texts through `Language`, whatever the argument says.
 */
#include "project/app/GamePlayConfig.h"

#include "project/localization/Language.h"

namespace game {

void GamePlayConfig::initLanguage(bool) { Language::init(); }

}  // namespace game
