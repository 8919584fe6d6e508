#include "game/events/storySale/StorySaleEventManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

constexpr Span AHEAD = 15min;  // its pictures are fetched before it begins

StorySaleSaveData& state() { return *StorySaleSaveData::getInstance(); }

}  // namespace

// ---- the calendar

bool StorySaleEventManager::isReady() const { return _current && sale().isOpenAt(deviceTime()); }

StorySaleEventData StorySaleEventManager::sale() const {
    return _current->forPlayer(state().storySaleStartDate);
}

void StorySaleEventManager::refreshEventData() {
    _withImages.take(eventConfig("story_sale_image_config"));
    _short.take(eventConfig("story_sale_no_image_config"));
    const StorySaleEventData* next = chosen();
    if (next && ConfigValidator::isConfigFitsByVersion(*next)) _current = *next;
    if (!_current) return;
    const Date now = deviceTime();
    if (_current->iteration != state().storySaleIteration) beginIteration();
    double& metAt = state().storySaleStartDate;
    metAt = std::min(metAt, now.milliseconds);  // a later one was noted by a clock that was wrong
    if (_current->duration >= 0 && metAt < 0 && _current->isOpenAt(now)) {
        metAt = now.milliseconds;
        appData()->write();
    }
    if (isReady() || _current->isOpenAt(now + AHEAD)) _pictures->fetch(_current->name);
}

/// While a sale with pictures runs, there is no other.
const StorySaleEventData* StorySaleEventManager::chosen() const {
    if (_withImages && _withImages->isOpenAt(deviceTime())) return &*_withImages;
    return _short ? &*_short : nullptr;
}

void StorySaleEventManager::beginIteration() {
    state().clear();
    state().storySaleIteration = _current->iteration;
    appData()->write();
}

bool StorySaleEventManager::isOffered() const {
    return IsEventReady() && appData()->maxDoneLevel() >= _current->availableFromLevel;
}

// ---- when it shows by itself

bool StorySaleEventManager::isNextDay() const {
    return !TimeUtils::isTheSameDays(state().lastSeenStorySaleDate, deviceTime());
}

bool StorySaleEventManager::canShowDialogAtLevelPack() const {
    return isOffered() && (isNextDay() || isNewSession) && !areAllOwned() && eventAtlas(iconSet());
}

bool StorySaleEventManager::canShowDialogAtDefeat() const {
    return isOffered() && isNextDay() && !areAllOwned() && _pictures->areThere();
}

void StorySaleEventManager::onShown() {
    if (!std::exchange(state().seenStorySaleDialog, true))
        state().isPaidForStorySale = appData()->wasAnyPurchase;
    state().lastSeenStorySaleDate = deviceTime();
    isNewSession = false;
    appData()->write();
}

// ---- the packs

std::vector<StoryPack> StorySaleEventManager::packs() const {
    const bool isPayer = state().isPaidForStorySale;
    const auto product = [isPayer](int number) {
        return join("kvl_pack", number, "_birthday_", isPayer ? "paid" : "not_paid");
    };
    return {{1, "", 0, state().boughtPack1StorySale},
            {2, product(2), isPayer ? 25 : 60, state().boughtPack2StorySale},
            {3, product(3), isPayer ? 35 : 70, state().boughtPack3StorySale}};
}

bool StorySaleEventManager::areAllOwned() const { return std::ranges::all_of(packs(), &StoryPack::isOwned); }

void StorySaleEventManager::own(bool& pack) {
    if (std::ranges::none_of(packs(), &StoryPack::isOwned)) state().firstStorySalePurchaseDate = deviceTime();
    pack = true;
    appData()->write();
    guarded([this] { packsChanged.dispatch(); });
    if (areAllOwned()) EventMap::get().updateIcons();  // the short sale's goes
}

/// Who still sees it after the sale's end still gets it.
void StorySaleEventManager::takeFreePack() {
    constexpr int FREE_PACK = 101, FREE_PACK_OF_PAYERS = 104;
    if (state().boughtPack1StorySale) return;
    const int item = state().isPaidForStorySale ? FREE_PACK_OF_PAYERS : FREE_PACK;
    grant({{"bomb1", 1}}, {.location = "story_sale"});
    appData()->lastBoostersPurchasedDate = deviceTime();
    GameEconomyUtil::log({.action = ActionGE::Got,
                          .itemType = item,
                          .itemAmount = 1,
                          .location = "ss_dialog",
                          .itemPAmount = item});
    own(state().boughtPack1StorySale);
}

/// Its goods are given by the shop, whether the sale still runs or not.
void StorySaleEventManager::processPackPurchased(std::string_view product) {
    own(product.starts_with("kvl_pack2") ? state().boughtPack2StorySale : state().boughtPack3StorySale);
}

}  // namespace game
