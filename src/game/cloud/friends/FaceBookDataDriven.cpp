/*
 * Moves the login token between memory and the device's secret store. A record in the plain store
 * wins when reading, and the next successful write leaves it only among the secrets.
 */
#include "game/cloud/friends/FaceBookDataDriven.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"

namespace game {

namespace {

constexpr const char* KEY = "fbLocalToken";

platform::Store* plainStore() { return appData()->sharedObject; }

}  // namespace

void FaceBookDataDriven::read() {
    // Older versions had it in the plain store.
    const Value* plain = plainStore()->find(KEY);
    const auto sealed = global<platform::Stores>()->secret(KEY);
    readValue(plain && plain->isRecord() ? *plain : sealed.value_or(nullptr), token);
}

void FaceBookDataDriven::write() {
    auto* stores = global<platform::Stores>();
    if (!token)
        stores->eraseSecret(KEY);
    else if (!stores->setSecret(KEY, toValue(*token)))
        return;
    // Not reached when setSecret fails, so a plain copy survives for the next read.
    plainStore()->erase(KEY);
}

void FaceBookDataDriven::clear() {
    token.reset();
    write();
}

}  // namespace game
