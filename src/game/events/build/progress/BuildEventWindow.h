#pragma once
#include "game/events/build/progress/BuildEventData.h"

/// When a build event runs for its player: functions of the configuration, his record, and the moment. All
/// times are milliseconds since 1970, by the clock that the player can't set.
namespace game::buildWindow {

/// With the shortest time that everybody gets, and the days that were bought.
double end(const BuildEventConfig& config, const BuildEventData& data, double now);
/// Never again once it has said farewell, whatever the device's clock says: only an extension opens it anew,
/// or the server's time when it was too early.
bool isOpen(const BuildEventConfig& config, const BuildEventData& data, double now);
/// It was begun, and its time is over.
bool hasEnded(const BuildEventConfig& config, const BuildEventData& data, double now);
/// An hour after the last thing was finished.
bool isClosed(const BuildEventData& data, double now);
bool isOver(const BuildEventConfig& config, const BuildEventData& data, double now);
bool isFarewellDue(const BuildEventConfig& config, const BuildEventData& data, double now);
/// What the studio publishes now isn't the event that the player has: it has another name, or comes again.
bool isAnother(const BuildEventConfig& published, const BuildEventSavedData& saved, double now);

/// What a class of the event has to show. The one with more of it is in play.
enum Claim { NOTHING, AN_OFFER, TO_BE_PLAYED, A_FAREWELL };
Claim claimOf(const BuildEventSavedData& saved, const BuildEventExtensionLocalData& offer, double now,
              double deviceNow);

}  // namespace game::buildWindow
