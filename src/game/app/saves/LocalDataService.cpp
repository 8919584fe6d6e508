#include "game/app/saves/LocalDataService.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/device/FreeSpaceManager.h"
#include "game/kit/tools/Log.h"

namespace game {

namespace {

/// Also the key under which the record rides in the saved state.
std::string storeName(std::string_view type) { return join("save_kvl_", type); }

platform::Store* storeOf(std::string_view type) { return global<platform::Stores>()->open(storeName(type)); }

platform::Store* savedState() { return appData()->sharedObject; }

/// What hasn't arrived in its store yet.
const Value* findRiding(std::string_view type) { return savedState()->find(storeName(type)); }

void reportFailure(std::string_view type) {
    const platform::Store* store = storeOf(type);
    const std::string message = join("The store of ", type, " (", store->bytes(), " bytes) can't be written");
    Log::dev(message);
    FreeSpaceManager::tellOfFailure();
    // A full device is nothing that the studio could mend.
    if (!FreeSpaceManager::isSpaceLowForSO(store)) throw Error(message);
}

void onStored(std::string_view type, const Value& record, bool isWritten) {
    if (!isWritten) return reportFailure(type);
    const Value* riding = findRiding(type);
    if (riding && *riding == record) savedState()->erase(storeName(type));  // a newer one rides on
}

void moveToStore(const std::string& type) {
    const Value* riding = findRiding(type);
    if (!riding) return;
    const Value record = *riding;
    platform::Store* store = storeOf(type);
    store->set(type, record);
    FreeSpaceManager::check(store);
    store->flushLater(on(store, [type, record](bool isWritten) { onStored(type, record, isWritten); }));
}

}  // namespace

Value LocalDataService::load(std::string_view name) {
    const Value* found = findRiding(name);
    if (!found) found = storeOf(name)->find(name);
    return found ? *found : Value();
}

void LocalDataService::save(std::string_view name, Value record) {
    AppData* data = appData();
    if (platform::Store* store = storeOf(name); !store->wasReadable() && !findRiding(name)) {
        // This record began anew, and the next run must find the true one.
        store->set(name, std::move(record));
        return data->write();
    }
    savedState()->set(storeName(name), std::move(record));
    data->write(on(data, [type = std::string(name)] { moveToStore(type); }));
}

}  // namespace game
