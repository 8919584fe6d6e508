#pragma once
#include <initializer_list>

#include "core/Value.h"

namespace game {

/// What rows of the server's logs say about the player besides their own news. Each is a column, and is left
/// out while there is nothing to say.
enum class LogColumn {
    PLAYER,
    DEVICE,
    VERSION,
    PLATFORM,
    INSTALL_DATE,
    SOCIAL_ID,
    IS_PAID,
    MAX_DONE_LEVEL,
    LAST_LEVEL,
    LEVEL_MODE,
    LOSSES,
    DIAMONDS,
    DIAMONDS_LEFT,
    CANDIES_LEFT,
    PURCHASES,
};

/// The row with these columns, as they are now.
core::Value withColumns(core::Value row, std::initializer_list<LogColumn> columns);

}  // namespace game
