/*
 * Looks up the ladder for a season's look in the event configuration, checks it, and hands it over
 * through Season::change, which keeps what was already earned.
 */
#include "game/events/seasonPass/season/PassLadders.h"

#include "game/calendar/Events.h"

namespace game {

std::optional<SeasonPassSegmentsData> PassLadders::find(std::string_view typeId) {
    for (const Value& ladder : eventConfig("season_pass_segments")["data"].list()) {
        auto steps = fromValue<SeasonPassSegmentsData>(ladder);
        if (steps.typeId != typeId) continue;
        if (const std::string fault = steps.fault(); !fault.empty())
            throw ArgumentError(join("The season pass's ladder \"", typeId, "\": ", fault));
        return steps;
    }
    return {};
}

bool PassLadders::supply(Season& season) {
    const Value& ladders = eventConfig("season_pass_segments");
    const auto wanted = std::tie(ladders, season.progress.typeId, season.progress.iteration);
    if (wanted == _supplied) return false;
    // Noted before the search, so that a look without a ladder, or with a faulty one, isn't
    // searched for again until the configuration or the season changes, or forget is called.
    _supplied = wanted;
    std::optional<SeasonPassSegmentsData> ladder = find(season.progress.typeId);
    if (!ladder) return false;
    season.change(std::move(*ladder));
    return true;
}

}  // namespace game
