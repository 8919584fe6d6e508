#include "game/events/collection/album/CrownBook.h"

#include <numeric>

namespace game {

namespace {

bool makesSense(const CrownNote& note) {
    constexpr int MOST = 1'000'000;
    return note.number > 0 && note.number < MOST && std::abs(note.own) < MOST;
}

}  // namespace

int CrownBook::join(int crowns, const Value& told) {
    constexpr size_t MOST_DEVICES = 50;
    if (CrownNote& own = noteOf(device); own.own != crowns - others)
        own = {device, crowns - others, own.number + 1};
    const int before = sum();
    if (told.isList() && told.list().size() <= MOST_DEVICES)
        for (const Value& note : told.list()) take(fromValue<CrownNote>(note));
    // Crowns of which no note has told yet came with the server's pages. The note that tells of them brings
    // no news. In the same way it is paid off what two devices have spent twice.
    const int news = sum() - before, known = std::clamp(crowns - before, 0, std::max(0, news)),
              all = std::max(0, crowns + news - known);
    others = all - noteOf(device).own;
    std::erase_if(notes, [](const CrownNote& note) { return note.number == 0; });
    return all;
}

/// The record may know more of this device than its files do: these are older, or the program ended before
/// they were written. What was earned twice or spent again since then nobody can tell, so the larger sum
/// counts.
void CrownBook::take(const CrownNote& told) {
    if (!makesSense(told)) return;
    CrownNote& known = noteOf(told.device);
    if (told.device != device) {
        if (told.number > known.number) known = told;
    } else if (told.number >= known.number) {
        known.number = told.number + (told.own != known.own);
        known.own = std::max(told.own, known.own);
    }
}

CrownNote& CrownBook::noteOf(const std::string& name) {
    const auto known = std::ranges::find(notes, name, &CrownNote::device);
    return known == notes.end() ? notes.emplace_back(CrownNote{name}) : *known;
}

int CrownBook::sum() const {
    return std::accumulate(notes.begin(), notes.end(), 0,
                           [](int sum, const CrownNote& note) { return sum + note.own; });
}

}  // namespace game
