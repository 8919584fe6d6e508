/*
 * Links the resource kit's two report functions to the cloud: load warnings go to the server's
 * warning log, bundle errors to the bundle error logger.
 */
#include "game/kit/resources/LoadReports.h"

#include "game/app/Application.h"
#include "game/cloud/logs/BundlesErrorLogger.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

void reportLoadWarning(const std::string& message, const std::string& place) {
    app()->parseDB->saveWarning(message, place);
}

void reportBundleError(bool isFixed, const std::string& message) {
    BundlesErrorLogger::logParseBundleError(isFixed, message);
}

}  // namespace game
