#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

#include "core/Record.h"

namespace game {

/// One device's share in a count that all devices of a player have in common.
///
/// A device knows for certain only what it has itself gained and spent, in one sum: its own doing. The
/// player's record keeps the count, and a note for each device how much of it is whose doing. Count and note
/// grow by the same amount in the same write. So whatever becomes of a request, be it lost, late or done
/// twice, the next read tells what is missing there, and the next write mends it. What a damaged save or a
/// full disk has forgotten hasn't happened, here or there.
struct Share {
    int others = 0;  // of the device's count: what it began with, and what other devices have done
    int debt = 0;    // two devices have spent the same. It is forgotten when something is gained here
    int paid = 0;    // with money, and still there

    int64_t own(int count) const { return int64_t{count} - others + (count > 0 ? debt : 0); }

    /// A record has so many, of which so many are noted as this device's. The count becomes right; gives what
    /// is to be added there, to the count and to the note.
    int64_t settle(int& count, int64_t there, int64_t noted) {
        const int64_t mine = own(count), all = there - noted + mine;
        count = static_cast<int>(std::clamp<int64_t>(all, 0, std::numeric_limits<int>::max()));
        others = static_cast<int>(count - mine);
        debt = static_cast<int>(std::max<int64_t>(0, -all));
        return mine - noted;
    }

    static constexpr auto fields = core::record<&Share::others, &Share::debt, &Share::paid>();
};

}  // namespace game
