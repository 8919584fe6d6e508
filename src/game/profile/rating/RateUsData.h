#pragma once
#include "core/Record.h"

namespace game {

/// Whether, and when, the player was asked to rate the game.
struct RateUsData {
    std::string state = "initState";
    int lastShowAtLevel = 0;

    static constexpr auto fields = core::record<&RateUsData::state, &RateUsData::lastShowAtLevel>();
};

}  // namespace game
