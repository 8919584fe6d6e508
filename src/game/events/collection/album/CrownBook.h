#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"

namespace game {

/// What one device has done to the crowns of an album: earned less spent.
struct CrownNote {
    std::string device = {};
    int own = 0;
    int number = 0;  // of the change. Notes may arrive late: the highest is right

    static constexpr auto fields = record<&CrownNote::device, &CrownNote::own, &CrownNote::number>();
};

/// All devices of a player have one purse of crowns. Each knows for certain only what it has done itself, and
/// keeps a note of that in the player's record, beside those of the others. Every device remembers all notes,
/// so what got lost on the way comes back with its next visit.
struct CrownBook {
    std::string device = {};  // the name of this one in it
    int others = 0;           // so many of the crowns here aren't its doing
    std::vector<CrownNote> notes = {};

    /// Takes what the player's record tells. Gives how many crowns there are, where this device had so many.
    int join(int crowns, const Value& told);

    static constexpr auto fields = record<&CrownBook::device, &CrownBook::others, &CrownBook::notes>();

private:
    CrownNote& noteOf(const std::string& name);
    int sum() const;
    void take(const CrownNote& told);
};

}  // namespace game
