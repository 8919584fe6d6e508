#include "project/util/localData/LocalDataService.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "teskFramework/device/FreeSpaceManager.h"

namespace game {

namespace {

constexpr std::string_view PREFIX = "save_kvl_";

AppData* data() { return Application::instance()->data; }

/// A full device is told to the player, all else to the studio.
void onSaved(const std::string& key, bool isWritten) {
    const platform::Store* store = data()->sharedObject;
    if (!isWritten && !FreeSpaceManager::isSpaceLowForSO(store))
        throw Error(join(key, " is not saved, in a store of ", store->bytes(), " bytes"));
}

}  // namespace

Value LocalDataService::load(std::string_view name) {
    const Value* found = data()->sharedObject->find(join(PREFIX, name));
    return found ? *found : Value();
}

void LocalDataService::save(std::string_view name, Value record) {
    const std::string key = join(PREFIX, name);
    data()->sharedObject->set(key, std::move(record));
    data()->write(always([key](bool isWritten) { onSaved(key, isWritten); }));
}

}  // namespace game
