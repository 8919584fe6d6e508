#include "game/cloud/server/OnlineTimeManager.h"

#include <cmath>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/server/Parse.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/App.h"
#include "platform/Time.h"

namespace game {

namespace {

/// How far the device's clock is ahead of the one that nobody can set.
double deviceLead() { return TimeUtils::now().milliseconds - global<platform::Time>()->steady(); }

}  // namespace

void OnlineTimeManager::build() {
    constexpr double BETWEEN_LOOKS = 0.1;  // seconds: events look at the time once in a second
    Controller::build();
    onActivated();
    every(BETWEEN_LOOKS, on<&OnlineTimeManager::watchDevice>(this));
    listen(app()->onActivatedEvent, on<&OnlineTimeManager::onActivated>(this));
    listen(app()->onDeActivatedEvent, [this] { _onlineTimeReceived = false; });
}

double OnlineTimeManager::getTimeNow() const {
    return _onlineTimeReceived ? getLastKnownTime() : TimeUtils::now().milliseconds;
}

double OnlineTimeManager::getLastKnownTime() const {
    const double correction =
        appData()->isServerTimeEnabled ? _timeDifference.value_or(0) + _cheatTimeShift : 0;
    return TimeUtils::now().milliseconds + correction;
}

/// While the device slept, its steady clock may have stood still.
void OnlineTimeManager::onActivated() {
    _deviceLead = deviceLead();
    if (!app()->privacyManager->isPolicyAccepted()) return;
    _onlineTimeReceived = false;
    request();
}

void OnlineTimeManager::request() {
    free(_retry);
    if (Parse::hasServer())
        app()->parseDB->getTimeStamp(tied<Lookup<double>>(on<&OnlineTimeManager::onAnswer>(this)));
}

void OnlineTimeManager::onAnswer(const Lookup<double>& serverTime) {
    constexpr double UNTIL_RETRY = 3;  // seconds
    if (!global<platform::App>()->isInForeground()) return;
    free(_retry);
    if (!serverTime.isFound()) {
        _isServerAway = true;
        _retry = after(UNTIL_RETRY, on<&OnlineTimeManager::request>(this));
        return;
    }
    _timeDifference = *serverTime - TimeUtils::now().milliseconds;
    _onlineTimeReceived = true;
    onTimeReceivedEvent.dispatch();
    if (std::exchange(_isServerAway, false)) serverIsBackEvent.dispatch();
}

/// Its clock may be set while he plays, as by the network after its battery was empty. It has also jumped
/// when the device has slept without a word; so the server is asked, as after a departure.
void OnlineTimeManager::watchDevice() {
    const double jump = std::round(deviceLead() - _deviceLead);
    if (std::abs(jump) <= TimeUtils::MINUTE) return;
    if (_timeDifference) *_timeDifference -= jump;
    onActivated();
}

void OnlineTimeManager::cheatsAddDay(int count) { shiftTo(_cheatTimeShift + TimeUtils::daystoMs(count)); }
void OnlineTimeManager::cheatsAddHour(int count) { shiftTo(_cheatTimeShift + TimeUtils::hoursToMS(count)); }
void OnlineTimeManager::cheatsAddMinute(int count) {
    shiftTo(_cheatTimeShift + TimeUtils::minutesToMs(count));
}

void OnlineTimeManager::shiftTo(double milliseconds) {
    _cheatTimeShift = milliseconds;
    app()->onDeActivatedEvent.dispatch();
    app()->onActivatedEvent.dispatch();
}

// ---- kit/tools/Clocks.h

Date serverTime() { return app()->onlineTimeManager->getDateNow(); }
Date steadyServerTime() { return {app()->onlineTimeManager->getLastKnownTime()}; }
bool isServerTimeKnown() { return !Parse::hasServer() || app()->onlineTimeManager->isOnlineTimeReceived(); }

}  // namespace game
