#pragma once

namespace game {

/// A session under a clock that was far ahead leaves dates that nobody can wait for: days of play, purchases
/// and offers. Once the true time is known, those that lie ahead of it count as now.
void bringBackFutureDates();

}  // namespace game
