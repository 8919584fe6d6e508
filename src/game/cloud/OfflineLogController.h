#pragma once
#include "game/app/Framework.h"

namespace game {

/// Not built yet: keeps log records that could not be sent, and sends them again.
class OfflineLogController : public Object {};

}  // namespace game
