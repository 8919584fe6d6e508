/*
 * Reads and writes the record through `forEachField`, so a member left out of `fields` is never
 * stored. Loading fills the gaps and saves at once.
 */
#include "game/mobile/MobileData.h"

#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/Stores.h"

namespace game {

namespace {

platform::Store* mobileStore() {
    return global<platform::Stores>()->open("qzdata_" + Config::CONFIG().gameid);
}

}  // namespace

MobileData& MobileData::instance() {
    if (!global<MobileData>()) singleton<MobileData>()->load();
    return *global<MobileData>();
}

void MobileData::load() {
    const double now = TimeUtils::now().milliseconds;
    // Only a default: a stored time replaces it below.
    firstlaunchtime = global<platform::Files>()->storageCreated();
    forEachField(*this, [](std::string_view name, auto& field) {
        if (const Value* stored = mobileStore()->find(name)) readValue(*stored, field);
    });
    // What counts is whether the key exists, not its value. It must be asked before `save`, which
    // writes the key and so makes the next start no first launch.
    firstlaunch = !mobileStore()->find("firstlaunch");
    if (firstlaunch) lastFullscreenAdTime = firstlaunchtime = now;
    if (!lastRewardedTime) lastRewardedTime = now;
    save();
}

void MobileData::save() const {
    forEachField(*this,
                 [](std::string_view name, const auto& field) { mobileStore()->set(name, toValue(field)); });
    mobileStore()->flush();
}

void MobileData::reset() {
    *this = {};
    firstlaunchtime = TimeUtils::now().milliseconds;
    // Version 12 gives 120.
    levelsversion = Config::CONFIG().version * 10;
    // Cleared before saving, or the fresh values would be wiped too.
    mobileStore()->clear();
    save();
}

void MobileData::noteReturn() {
    firstlaunch = false;
    // Not every device knows it, and 1970 would end a new player's time without adverts at once.
    if (const double installed = global<platform::Files>()->storageCreated(); installed > 0)
        firstlaunchtime = installed;
    save();
}

}  // namespace game
