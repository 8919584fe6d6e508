/*
 * Compares the free bytes with a threshold plus the size of what is to be saved, and warns the
 * player when they fall short. Free space equal to that sum still counts as enough.
 */
#include "teskFramework/device/FreeSpaceManager.h"

#include "ads/QZMobileUtils.h"
#include "platform/Files.h"
#include "project/localization/Language.h"
#include "teskFramework/Framework.h"
#include "teskFramework/util/TimeUtils.h"

namespace game {

namespace {

struct LastAlert {
    std::optional<double> time;
};

bool isLowFor(double size) {
    return global<platform::Files>()->freeBytes() < FreeSpaceManager::LOW_SPACE_THRESHOLD_BYTES + size;
}

void showAlert() { QZMobileUtils::showAlert(Language::getText("TXT_CantSave"), ""); }

}  // namespace

bool FreeSpaceManager::isSpaceLow() { return isLowFor(0); }

bool FreeSpaceManager::isSpaceLowForSO(const platform::Store* store) {
    return isLowFor(static_cast<double>(store->bytes()));
}

void FreeSpaceManager::check(const platform::Store* store) {
    chechAvailableSpaceForSaveObject(static_cast<double>(store->bytes()));
}

void FreeSpaceManager::chechAvailableSpaceForSaveObject(double size) {
    if (!isLowFor(size)) return;
    // Lives in a singleton, so calls for different stores share one limit: after an alert, the
    // next can come an hour later at the earliest. It is empty until the first alert, which
    // therefore isn't held back.
    auto& last = singleton<LastAlert>()->time;
    const double now = TimeUtils::now().milliseconds;
    if (last && now - *last < TimeUtils::HOUR) return;
    last = now;
    Language::safeExecute(always(showAlert));
}

}  // namespace game
