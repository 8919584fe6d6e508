#include "game/mobile/updates/UpdateCheck.h"

#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "game/mobile/reminders/Reminders.h"

namespace game {

namespace {

void showUpdateAlert(bool isForced, const Callback<>& later) {
    const std::string message = join("There's an update available for this game. ",
                                     isForced ? "It's required" : "We recommend", " to update it now!");
    QZMobileUtils::showAlert(message, "Update Available", "Update Now!", isForced ? "" : "Later",
                             always([=](int button) {
                                 if (isForced || button == 1) return Pages::openStoreForUpdate();
                                 Reminders::scheduleNotifications();
                                 later();
                             }));
}

}  // namespace

std::optional<Update> UpdateCheck::dueFor(int buildVersion, const Value& remote) {
    const auto version = [&](const char* key) { return remote[key].isNone() ? -1 : remote[key].integer(); };
    const int least = version("version"), newest = version("lastversion");
    if (buildVersion >= std::max(least, newest)) return {};
    return Update{least, remote["forceupdate"].flag() && buildVersion < least, newest};
}

void UpdateCheck::run(const Value& remote, const Callback<Update>& handler, Callback<> goOn) {
    const auto update = dueFor(Config::CONFIG().version, remote);
    if (update && !handler) return showUpdateAlert(update->isUpdateForced, goOn);
    if (update)
        handler(*update);
    else
        Reminders::scheduleNotifications();
    goOn();
}

}  // namespace game
