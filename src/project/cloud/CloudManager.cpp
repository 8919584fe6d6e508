#include "project/cloud/CloudManager.h"

#include "project/app/AppData.h"

namespace game {

void CloudManager::sync(bool shouldLogUserSession) {
    if (!shouldLogUserSession) return;
    ++appData()->offlineSessionsCount;
    appData()->write();
}

void CloudManager::logFbConnect(std::string_view) {}
void CloudManager::logGameEconomy(const Value&) {}
void CloudManager::logFreeBonus(const Value&) {}
void CloudManager::logInitStep(int) {}

}  // namespace game
