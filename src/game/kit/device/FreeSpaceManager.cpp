#include "game/kit/device/FreeSpaceManager.h"

#include "game/app/Framework.h"
#include "game/kit/texts/Language.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/Files.h"
#include "platform/Prompt.h"
#include "platform/Time.h"

namespace game {

namespace {

struct Alert {
    std::string textId{"TXT_CantSave"_text.text()};
    double snooze = TimeUtils::HOUR;
    std::optional<double> lastTime;
};

double sizeOf(const platform::Store* store) { return store ? static_cast<double>(store->bytes()) : 0; }

bool isLowFor(double size) {
    return global<platform::Files>()->freeBytes() < FreeSpaceManager::LOW_SPACE_THRESHOLD_BYTES + size;
}

void warn(std::string_view textId) {
    Alert& alert = *singleton<Alert>();
    const double now = global<platform::Time>()->steady();  // the player sets the other clock
    if (alert.lastTime && now - *alert.lastTime < alert.snooze) return;
    alert.lastTime = now;
    Language::safeExecute(always([key = std::string(textId)] {
        if (auto* prompt = global<platform::Prompt>())
            prompt->ask({.message = getText(TextKey::composed(key)), .buttons = {"OK"}}, {}).detach();
    }));
}

}  // namespace

bool FreeSpaceManager::isSpaceLow() { return isLowFor(0); }

bool FreeSpaceManager::isSpaceLowForSO(const platform::Store* store) { return isLowFor(sizeOf(store)); }

void FreeSpaceManager::check(const platform::Store* store) {
    checkAvailableSpaceForSaveObject(sizeOf(store));
}

void FreeSpaceManager::checkAvailableSpaceForSaveObject(double size) {
    if (isLowFor(size)) warn(singleton<Alert>()->textId);
}

void FreeSpaceManager::tellOfFailure() { warn("TXT_SaveFailed"_text.text()); }

void FreeSpaceManager::setLocalization(TextKey textId) { singleton<Alert>()->textId = textId.text(); }

void FreeSpaceManager::setTimes(double seconds) { singleton<Alert>()->snooze = 1000 * seconds; }

}  // namespace game
