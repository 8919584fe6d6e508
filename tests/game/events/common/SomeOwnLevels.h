#pragma once
#include "game/calendar/Events.h"
#include "game/calendar/LevelLook.h"
#include "game/levels/booking/LevelModes.h"
#include "game/play/LevelScreen.h"

namespace game {

/// An event that has nothing but levels of its own: those of the campaign's pack, in its look. A test changes
/// what it is about:
///     addEvent(withLevels({GameMode::CARD_EVENT}, [](OwnLevels& levels) { levels.pack = …; }));
template <typename Change>
Event withLevels(std::vector<GameMode::Mode> modes, Change change) {
    OwnLevels levels{.modes = std::move(modes),
                     .pack = [] { return std::string("MLP"); },
                     .loggedMode = []() -> int { return LevelModes::BUILD_EVENT; },
                     .next = [] { return 1; },
                     .open = [](OwnLevels::Visit) {},
                     .start = [](int) -> Ref<Screen> { return make<LevelScreen>(GameMode::GetMode()); },
                     .look = campaignLook};
    change(levels);
    return {.name = "levels", .levels = levels};
}
inline Event withLevels(GameMode::Mode mode) {
    return withLevels({mode}, [](OwnLevels&) {});
}

}  // namespace game
