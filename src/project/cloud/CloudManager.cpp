/*
 * Keeps a saved count of offline sessions and hands stored error records over to ParseDB. A record
 * that can't be sent returns through the failure callback and is stored again, so it waits for the
 * next call. The log methods take their arguments and do nothing.
 */
#include "project/cloud/CloudManager.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/cloud/ParseDB.h"

namespace game {

void CloudManager::sync(bool shouldLogUserSession) {
    if (!shouldLogUserSession) return;
    ++appData()->offlineSessionsCount;
    appData()->write();
}

void CloudManager::sendLocalErrorsToParseServer() {
    if (appData()->playerId().empty() || appData()->localErrorsVector.empty()) return;
    // The list is emptied before the loop, because a failure callback appends to that same list
    // and would otherwise change it while it is being walked.
    for (const Value& record : std::exchange(appData()->localErrorsVector, {}))
        app()->parseDB->saveErrorData({.message = record["message"].text(),
                                       .description = record["description"].text(),
                                       .name = record["name"].text(),
                                       .stacktrace = record["stacktrace"].text()},
                                      {}, on(this, [](const Value& failed) {
                                          appData()->localErrorsVector.push_back(failed);
                                          appData()->write();
                                      }));
    // Saves the list without the records just handed over.
    appData()->write();
}

void CloudManager::logFbConnect(std::string_view) {}
void CloudManager::logGameEconomy(const Value&) {}
void CloudManager::logFreeBonus(const Value&) {}
void CloudManager::logInitStep(int) {}

}  // namespace game
