#pragma once
#include "core/Time.h"

namespace game {

// Whose time it is.

/// The device's, which its owner can set: for countdowns, reminders, and what harms nobody. Half of the
/// events go by it, too; a new one goes by the server's.
core::Date deviceTime();
/// The server's, as far as it has answered since the game came back; until then the device's. For what is
/// worth something: gifts, offers, the ends of events.
core::Date serverTime();
/// The same, but a trip to the background doesn't move it: the server's last answer counts until the next
/// one. For what comes back with time, and must neither come early nor be taken away again.
core::Date steadyServerTime();
/// When the device's clock will show that time of the server's: for the countdown to it.
core::Date onDevice(core::Date serverDate);
/// It has answered since the game came back. A game without a server goes by the device.
bool isServerTimeKnown();

}  // namespace game
