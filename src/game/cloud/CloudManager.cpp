#include "game/cloud/CloudManager.h"

#include "game/analytics/ErrorHandler.h"
#include "game/app/AppData.h"

namespace game {

void CloudManager::sync(bool shouldLogUserSession) {
    if (!shouldLogUserSession) return;
    ++appData()->offlineSessionsCount;
    appData()->write();
}

void CloudManager::sendLocalErrorsToParseServer() {
    if (appData()->playerId().empty() || appData()->localErrorsVector.empty()) return;
    for (const Value& record : std::exchange(appData()->localErrorsVector, {}))
        ErrorHandler::sendAgain(record);
    appData()->write();
}

void CloudManager::logFbConnect(std::string_view) {}
void CloudManager::logGameEconomy(const Value&) {}
void CloudManager::logCollectibles(int, int) {}
void CloudManager::logFreeBonus(const Value&) {}
void CloudManager::logDialogsShowing(std::string_view, std::string_view) {}
void CloudManager::logVictory(const Value&) {}
void CloudManager::logFailure(const Value&) {}
void CloudManager::logInitStep(int) {}

}  // namespace game
