#pragma once
#include "core/Hold.h"
#include "game/app/Singleton.h"

namespace game {

/// Diamond counters lie above the ordinary dialogs, but below them as long as anybody holds this:
///     own(DiamondsBehind::hold());
struct DiamondsBehind : Singleton {
    [[nodiscard]] static Hold hold() { return singleton<DiamondsBehind>()->lock.hold(); }

    EventSender<> changed{this};
    Lock lock{[this](bool) { changed.dispatch(); }};
};

}  // namespace game
