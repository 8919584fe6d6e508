#include "game/events/Event.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"

namespace game {

namespace {

Value noteWin(bool) { return true; }
void bookWin(const Value&) { FortuneWheelManager::getInstance()->increaseDayPlay(); }
void bookLoss() { FortuneWheelManager::getInstance()->increaseDayPlay(); }

}  // namespace

Event fortuneWheelEvent() { return {.name = "fortuneWheel", .win = {noteWin, bookWin}, .onLoss = bookLoss}; }

}  // namespace game
