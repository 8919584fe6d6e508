#pragma once
#include <map>
#include <optional>

#include "core/Record.h"
#include "game/cloud/player/PurseKinds.h"

namespace game {

using core::Value;

/// What was gained less what was spent, by kind; 0 where there is none.
using Sums = std::map<std::string, int>;
int sumIn(const Sums& sums, const PurseKind& kind);
Sums less(const Sums& sums, const Sums& others);

/// All that a purse has done to the counts.
struct Deeds {
    int number = 0;  // of the write that tells of them. Writes may arrive late: the highest number is right
    Sums own = {};
    std::vector<std::string> runs = {};  // the last ones of the program that had a part in it

    static constexpr auto fields = core::record<&Deeds::own, &Deeds::runs>();
};

/// The notes that the devices of a player keep in his record, each under the name of its purse: its deeds,
/// how much of them the counts hold, and what it was paid for.
///
/// Count and note grow by the same amount in the same write. So whatever became of a request, be it lost,
/// late or done twice, whoever reads the record sees what a count still lacks of anybody's deeds, or has too
/// much, and mends it; also for a device that is no more.
class PurseNotes {
public:
    explicit PurseNotes(const Value& player);

    /// Below 0 when two devices have spent the same. Nothing for what makes no sense.
    std::optional<int> count(const PurseKind& kind) const;
    /// In the column that was there before; 0 when there is none.
    int formerCount(const PurseKind& kind) const;
    int counted(const PurseKind& kind, std::string_view purse) const;
    /// Otherwise a letter of its name was damaged.
    bool hasCounted(std::string_view purse) const;
    const std::map<std::string, Deeds>& deeds() const { return _deeds; }
    Deeds deedsOf(const std::string& purse) const;

    /// Whatever a device has put there, under "purse_topic".
    std::vector<std::string> list(std::string_view purse, std::string_view topic) const;
    std::vector<std::string> pursesWith(std::string_view topic) const;

    // What is to be written: cells of the player's record.

    static std::string cell(std::string_view purse, std::string_view topic);
    static std::string cell(const PurseKind& kind);
    static void add(Value& update, const PurseKind& kind, std::string_view purse, int64_t amount);
    /// What the counts lack of these deeds.
    void complete(Value& update, std::string_view purse, const Sums& own) const;
    /// Of a record that is about to be made.
    static Value first(std::string_view purse, const Deeds& deeds);
    /// In place of what was told before.
    void tell(Value& update, std::string_view purse, const Deeds& deeds) const;

private:
    const Value &_player, &_notes;
    std::map<std::string, Deeds> _deeds;  // by purse
};

}  // namespace game
