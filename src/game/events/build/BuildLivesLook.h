#pragma once
#include "game/events/common/LivesLook.h"

namespace game {

struct BuildEventUISettingsData;
struct BuildLook;

/// The lives of a build event, in the pictures of its interface.
LivesLook buildLivesLook();
LivesLook livesLookOf(const BuildLook& look, const BuildEventUISettingsData& settings, Atlas* atlas,
                      LibraryFrondel* library);

}  // namespace game
