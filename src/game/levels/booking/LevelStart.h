#pragma once

namespace game {

/// For the level screen, once the board stands. Every start is saved as a loss until a win says otherwise, so
/// that ending the program saves nobody from one. A developer's play-test is booked neither here nor when it
/// ends: only the logs tell of it.
void bookLevelStart();

}  // namespace game
