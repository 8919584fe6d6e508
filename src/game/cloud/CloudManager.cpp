#include "game/cloud/CloudManager.h"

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

}  // namespace game
