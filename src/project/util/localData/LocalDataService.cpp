/*
 * Keeps named records in the shared object under a common prefix, so "quest" is stored as
 * "save_kvl_quest". A missing name loads as an empty Value, and each save is followed by a write.
 */
#include "project/util/localData/LocalDataService.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"

namespace game {

namespace {

constexpr std::string_view PREFIX = "save_kvl_";

AppData* data() { return Application::instance()->data; }

}  // namespace

Value LocalDataService::load(std::string_view name) {
    const Value* found = data()->sharedObject->find(join(PREFIX, name));
    return found ? *found : Value();
}

void LocalDataService::save(std::string_view name, Value record) {
    data()->sharedObject->set(join(PREFIX, name), std::move(record));
    data()->write();
}

}  // namespace game
