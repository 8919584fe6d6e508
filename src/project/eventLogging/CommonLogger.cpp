#include "project/eventLogging/CommonLogger.h"

#include "project/eventLogging/FireBaseLogger.h"

namespace game {

void CommonLogger::logLevelStart() { FireBaseLogger::logEvent("level_start"); }

}  // namespace game
