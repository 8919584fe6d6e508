#pragma once

namespace game {

/// For the level screen, once the board stands. Every start is saved as a loss until a win says otherwise, so
/// that ending the program saves nobody from one.
void bookLevelStart();

}  // namespace game
