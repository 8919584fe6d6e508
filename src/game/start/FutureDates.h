#pragma once

namespace game {

/// A session under a clock that was far ahead leaves dates that nobody can wait for: days of play, purchases
/// and offers. Once the true time is known, those that lie ahead of it count as now; and so do the days that
/// a new phone has just noted under a clock that is far behind.
void bringBackFutureDates();

}  // namespace game
