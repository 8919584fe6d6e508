#pragma once
#include <functional>

#include "game/app/LevelPackInitData.h"
#include "game/app/Singleton.h"

namespace game {

class LevelPackDialogPriorityResolver;

/// A dialog that may open by itself on the map. Whether it is due is asked when its turn has come.
struct MapDialog {
    /// Its place in the queue, from 1, at each of these moments; 0 where it isn't asked.
    struct Ranks {
        int entering = 0;   // the map
        int arriving = 0;   // at the next level, which may take a walk
        int afterWalk = 0;  // only then, behind the others
        int returning = 0;  // to the game
        /// So many dialogs may follow one another from it. The next level, and the lesson that leads to it,
        /// count none: there is always room for them.
        int pages = 1;
    };

    std::string_view name;
    Ranks ranks;
    /// Answers whether it has shown something, or has begun a flow that will.
    std::function<bool(LevelPackDialogPriorityResolver&)> tryToShow = {};
    /// The map's own condition, which is asked first. It may note that it has said yes.
    bool (*isDue)(const LevelPackInitData& visit) = nullptr;
    /// Then it goes before all that wait, as gifts do.
    std::function<bool()> isUrgent = {};
    /// In place of the number in its ranks.
    int (*pages)() = nullptr;
    /// It tells nothing new. Then it doesn't come between the player and the next level, for which he has
    /// asked, but when he stands on the map again.
    bool (*canWait)() = nullptr;
};

struct MapDialogs : Singleton {
    static std::vector<MapDialog>& all() { return singleton<MapDialogs>()->rows; }

    MapDialogs();
    std::vector<MapDialog> rows;
};

}  // namespace game
