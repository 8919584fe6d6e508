#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The friends' leaderboard.
class LeaderBoardManager : public Object {};

}  // namespace game
