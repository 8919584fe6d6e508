#include "game/kit/device/FreeSpaceManager.h"

#include "game/app/Framework.h"
#include "game/kit/texts/Language.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/Files.h"
#include "platform/Prompt.h"

namespace game {

namespace {

struct Alert {
    std::string textId{TextKey("TXT_CantSave").text()};
    double snooze = TimeUtils::HOUR;
    std::optional<double> lastTime;
};

double sizeOf(const platform::Store* store) { return store ? static_cast<double>(store->bytes()) : 0; }

bool isLowFor(double size) {
    return global<platform::Files>()->freeBytes() < FreeSpaceManager::LOW_SPACE_THRESHOLD_BYTES + size;
}

void showAlert() {
    auto* prompt = global<platform::Prompt>();
    if (!prompt) return;
    const std::string message = getText(TextKey::composed(singleton<Alert>()->textId));
    prompt->ask({.message = message, .buttons = {"OK"}}, {}).detach();
}

}  // namespace

bool FreeSpaceManager::isSpaceLow() { return isLowFor(0); }

bool FreeSpaceManager::isSpaceLowForSO(const platform::Store* store) { return isLowFor(sizeOf(store)); }

void FreeSpaceManager::check(const platform::Store* store) {
    chechAvailableSpaceForSaveObject(sizeOf(store));
}

void FreeSpaceManager::chechAvailableSpaceForSaveObject(double size) {
    if (!isLowFor(size)) return;
    Alert& alert = *singleton<Alert>();
    const double now = TimeUtils::now().milliseconds;
    if (alert.lastTime && now - *alert.lastTime < alert.snooze) return;
    alert.lastTime = now;
    Language::safeExecute(always(showAlert));
}

void FreeSpaceManager::setLocalization(TextKey textId) { singleton<Alert>()->textId = textId.text(); }

void FreeSpaceManager::setTimes(double seconds) { singleton<Alert>()->snooze = 1000 * seconds; }

}  // namespace game
