/*
 * Keeps one current starter pack in the app data and decides when it may be seen or replaced.
 * setExternalConfig() stores the server's packs, loads them into _data and picks a group A pack
 * whose days have come. For group B the end of a level looks for a satisfied trigger, takes the
 * next pack of the ladder and saves it as the current one; the announcement methods then read and
 * mark that pack. currentPack() reads the save at each call, so a change counts once
 * saveCurrentPack() has written it.
 */
#include "game/shop/offers/StarterPacksManager.h"

#include "game/analytics/ABTestManager.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/shop/offers/ConfiguredOffer.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

void saveCurrentPack(const IAPData& pack) {
    appData()->currentStarterPack = pack.toValue();
    appData()->write();
}

StarterPacksData readStarterPacks(const Value& packs) {
    return StarterPacksData::fromJSON(packs, appData()->starterPackTriggers, appData()->starterPackSegments);
}

}  // namespace

StarterPacksManager::Group StarterPacksManager::currentABTestGroup() {
    // A saved number outside the enum is pulled to its nearest end.
    return static_cast<Group>(
        std::clamp<int>(appData()->currentStarterPackTestGroup, NO_GROUP, AB_TEST_GROUP_C));
}

bool StarterPacksManager::isEnabled() {
    return currentABTestGroup() != NO_GROUP && !QZMobileUtils::isPayingUser();
}

bool StarterPacksManager::isFromGroupA(const IAPData& offer) {
    return StarterPacksData::isGroupA(offer.product);
}

bool StarterPacksManager::isFromGroupB(const IAPData& offer) {
    return StarterPacksData::isValidStarterPackProductId(offer.product) && !isFromGroupA(offer);
}

// ---- the configuration

void StarterPacksManager::setExternalConfig() {
    if (app()->abTestManager)
        listen(app()->abTestManager->onTestsProcessed, on<&StarterPacksManager::setExternalConfig>(this));
    const Value* packs = RemoteConfigSlots::instance().starterPackConfigGroupA.find("iappush");
    if (!packs) return;
    guarded([&] {
        // Throws before either assignment, so a broken configuration leaves the saved packs and
        // the group as they were, and loadSavedPacks() below goes on with those.
        readStarterPacks(*packs);  // only what can be read is kept
        appData()->iapPushData = *packs;
        appData()->currentStarterPackTestGroup = AB_TEST_GROUP_A;
    });
    loadSavedPacks();
    chooseCurrentPack();
    appData()->write();
}

void StarterPacksManager::loadSavedPacks() {
    try {
        _data = readStarterPacks(appData()->iapPushData);
    } catch (const Error&) {
        _data = {};  // there are none, or an older version has saved whatever came
    }
}

/// A pack that runs stays, and holds what the newest configuration says.
void StarterPacksManager::chooseCurrentPack() {
    std::optional<IAPData> current = currentPack();
    if (!current || !canBeShown(*current)) {
        // The packs are sorted by id, so the first that is due has the lowest. When none is due, a
        // pack that has run out stays current.
        const auto due = std::ranges::find_if(
            _data.packs, [&](const IAPData& pack) { return isFromGroupA(pack) && canBeShown(pack); });
        if (due != _data.packs.end()) current = *due;
    }
    if (!current) return;
    if (const IAPData* configured = _data.packByProduct(current->product))
        current->contents = configured->contents;
    saveCurrentPack(*current);
}

// ---- the current pack

std::optional<IAPData> StarterPacksManager::currentPack() {
    const Value& saved = appData()->currentStarterPack;
    if (!StarterPacksData::isValidStarterPackProductId(saved["product"].text())) return {};
    try {
        return StarterPacksData::completed(readOffer(saved));
    } catch (const Error&) {
        return {};
    }
}

/// A time that isn't a number, of a pack that was never raised or repeats every 0 days, fails each test.
bool StarterPacksManager::canBeShown(const IAPData& pack) const {
    if (!isEnabled() || !(pack.timeremaining > 0)) return false;
    // Before startDay the phase is negative and the remaining time too long: on day 1, with
    // startDay 2, repeat 5 and duration 3, it reads 4 days. Only the date rules the pack out.
    if (isFromGroupA(pack))
        return TimeUtils::now().milliseconds >=
               appData()->firstLaunchTime() + TimeUtils::daystoMs(pack.startDay);
    // A duration of 0 is how cheatsCompleteCurrent() ends a pack, though completed() counts it as
    // a day.
    return StarterPackTrigger::isKnown(pack.triggerID) && pack.duration != 0 &&
           _data.segmentById(pack.segmentID);
}

std::optional<IAPData> StarterPacksManager::getCurrentCanBeShownStarterPack() const {
    const std::optional<IAPData> pack = currentPack();
    return pack && canBeShown(*pack) ? pack : std::nullopt;
}

std::optional<IAPData> StarterPacksManager::getStarterPackItemByProduct(std::string_view product) const {
    // The current one comes first, for it carries the trigger, start and flags of its raising.
    if (auto pack = currentPack(); pack && pack->product == product) return pack;
    if (const IAPData* pack = _data.packByProduct(product)) return StarterPacksData::completed(*pack);
    return {};
}

// ---- group B

bool StarterPacksManager::mayRaisePack() const {
    if (!isEnabled() || currentABTestGroup() != AB_TEST_GROUP_B) return false;
    if (TimeUtils::now().milliseconds - appData()->firstLaunchTime() < TimeUtils::DAY) return false;
    const std::optional<IAPData> last = currentPack();
    if (!last) return true;
    // With duration 1440 and delay 60 the next pack may come 1500 minutes after the last began; a
    // delay of 0 counts as 1 minute. A group A pack that can't be shown imposes no wait.
    const double minutesToWait = static_cast<double>(last->duration) + (last->delay == 0 ? 1 : last->delay);
    return !canBeShown(*last) && !(isFromGroupB(*last) && last->timepassed < minutesToWait);
}

void StarterPacksManager::findTriggeredStarterPackForGroupB(bool isWin, bool hasSpent) {
    if (!mayRaisePack()) return;
    // The list is sorted by rising id, so the search goes backwards to meet the highest first.
    const auto trigger = std::find_if(_data.triggers.rbegin(), _data.triggers.rend(), [&](const auto& one) {
        return one.isSatisfied(isWin, hasSpent, IAPItemData::owned());
    });
    if (trigger == _data.triggers.rend()) return;
    const std::vector<int>& groups = trigger->propositionGroups;
    const int group = groups.empty() ? 0 : groups[RandomUtil::generateRandom(0, std::ssize(groups))];
    // The forced segment is cleared by this call, even when no pack is found.
    std::optional<IAPData> pack = _data.nextOnLadder(currentPack(), group, appData()->maxDoneLevel(),
                                                     std::exchange(_cheatsForcedSegmentID, 0));
    if (!pack) return;
    pack->triggerID = trigger->triggerStringID;
    pack->startTime = TimeUtils::now().milliseconds;
    pack->isAnnounceShowedEver = pack->logDisplayed = false;
    // A loss with spending counts as announced for this run, so its pack waits for the next one.
    // Any other trigger clears the flag, and the new pack can be announced even if an earlier one
    // was.
    _isAnnounceShowedBySession = StarterPackTrigger::isFailWithSpending(pack->triggerID);
    saveCurrentPack(*pack);
}

std::optional<IAPData> StarterPacksManager::getStarterPackForShowingAnnounce() const {
    const std::optional<IAPData> pack = getCurrentCanBeShownStarterPack();
    return pack && isFromGroupB(*pack) && !_isAnnounceShowedBySession ? pack : std::nullopt;
}

void StarterPacksManager::setStarterPackAnnounceIsShowedBySession(bool isShowed) {
    std::optional<IAPData> pack = getCurrentCanBeShownStarterPack();
    if (!pack || !isFromGroupB(*pack)) return;
    _isAnnounceShowedBySession = isShowed;
    // Only the first announcement is written; the flag in the save outlasts the run.
    if (isShowed && !std::exchange(pack->isAnnounceShowedEver, true)) saveCurrentPack(*pack);
}

void StarterPacksManager::setStarterPackLogDisplayed() {
    std::optional<IAPData> pack = currentPack();
    if (isEnabled() && pack && isFromGroupB(*pack) && !std::exchange(pack->logDisplayed, true))
        saveCurrentPack(*pack);
}

// ---- for developers

void StarterPacksManager::cheatsSetGroupAStarterPack(int number) {
    const IAPData* pack = _data.packByProduct(join("kvl_newstarter_", number));
    if (pack && currentABTestGroup() == AB_TEST_GROUP_A) saveCurrentPack(*pack);
}

void StarterPacksManager::cheatsSetGroupBSegment(int id) {
    if (_data.segmentById(id) && currentABTestGroup() != AB_TEST_GROUP_A) _cheatsForcedSegmentID = id;
}

/// As if the player had just lost, and were short of everything. Nothing without such a pack.
void StarterPacksManager::cheatsRaisePack(std::string_view product, int segment) {
    std::optional<IAPData> pack = getStarterPackItemByProduct(product);
    if (!pack) return;
    // It must be a name that isKnown() accepts, and segment one that is configured, or
    // canBeShown() refuses a group B pack.
    pack->triggerID = "fail_d_mix";
    pack->segmentID = segment;
    pack->startTime = TimeUtils::now().milliseconds;
    saveCurrentPack(*pack);
}

// The place on the ladder goes with it: the next pack starts where the levels done put a new
// player.
void StarterPacksManager::cheatsClearCurrent() {
    appData()->currentStarterPack = {};
    appData()->write();
}

void StarterPacksManager::cheatsCompleteCurrent() {
    std::optional<IAPData> pack = currentPack();
    if (!pack) return;
    pack->duration = 0;
    saveCurrentPack(*pack);
}

}  // namespace game
