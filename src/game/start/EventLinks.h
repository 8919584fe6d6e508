#pragma once

namespace game {

/// Events and the rooms between them and the start don't know each other. Here they get what they ask of one
/// another: EventFacts, EventMap, and the names for analytics.
void linkEvents();

}  // namespace game
