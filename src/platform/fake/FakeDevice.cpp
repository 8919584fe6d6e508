/*
 * Answers with the facts of one made-up phone, which a test may change, and passes on changes of
 * the network.
 */
#include "platform/fake/FakeDevice.h"

namespace platform {

FakeDevice::FakeDevice(Time* time) : _time(time) {
    _facts.screen = {1080, 1920};
    _facts.dpi = 480;
    _facts.osName = "Android";
    _facts.osVersion = "13";
    _facts.osText = "Linux";
    _facts.manufacturer = "Winterglow";
    _facts.product = _facts.model = "phone";
    _facts.languages = {"en"};
    _facts.uniqueId = "0123456789abcdef";
}

void FakeDevice::advertisingId(Callback<std::string, bool> answer) {
    // The values are copied now, so a change before the delivery doesn't alter this answer.
    _time->post([answer = std::move(answer), id = advertisingIdText, isLimited = isAdvertisingLimited] {
        answer(id, isLimited);
    });
}

void FakeDevice::setReachable(bool isReachable) {
    // The new state is stored before the signal, so listeners that ask `isReachable` see it.
    if (std::exchange(_isReachable, isReachable) != isReachable && isWatched) reachabilityChanged.dispatch();
}

}  // namespace platform
