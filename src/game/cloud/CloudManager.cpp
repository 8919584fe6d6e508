#include "game/cloud/CloudManager.h"

#include "game/analytics/ErrorHandler.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/OnlineTimeManager.h"

namespace game {

namespace {

void noteDayOfPlay(AppData& data, Date now) {
    if (TimeUtils::getDaysBetween(data.playDate, now) <= 0) return;
    data.prevPlayDate = {std::max(data.prevPlayDate.milliseconds, data.playDate.milliseconds)};
    data.playDate = now;
    data.write();
}

}  // namespace

void CloudManager::sync(bool shouldLogUserSession) {
    noteDayOfPlay(*appData(), app()->onlineTimeManager->getDateNow());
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
