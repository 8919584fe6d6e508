#include "game/shop/offers/AwesomeDealManager.h"

namespace game {

void AwesomeDealManager::setExternalConfig(const Value& raw) {
    if (raw.isNone()) return;
    awesomeDealConfig = raw;
    const auto* application = global<Application>();
    if (application && application->data) data().write();
}

void AwesomeDealManager::init() {
    // What came earlier is newer than what is saved.
    if (!awesomeDealConfig.isNone()) write();
}

}  // namespace game
