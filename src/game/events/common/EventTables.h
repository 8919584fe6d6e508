#pragma once
#include <vector>

#include "game/app/Framework.h"

/// Which events take part in other rooms' work, and in what order. Those rooms know only an interface.
namespace game {

class INotificationManager;
class LevelEvent;

/// For a new level. Their order is that of badges, of turns, and of whose question is asked.
std::vector<Ref<LevelEvent>> createLevelEvents();
std::vector<Ref<INotificationManager>> createEventReminders();
/// Fills `ActiveEvents`.
void nameEventsForAnalytics();

}  // namespace game
