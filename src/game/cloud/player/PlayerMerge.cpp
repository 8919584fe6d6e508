#include "game/cloud/player/PlayerMerge.h"

#include "game/app/Config.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/calendar/Events.h"
#include "game/cloud/BoostersManager.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/friends/FriendData.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/player/UserSegmentsManager.h"
#include "game/cloud/server/Parse.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/MathUtils.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/wallet/TimeBoostersManager.h"
#include "platform/Reports.h"

namespace game {

namespace {

constexpr int MOST_LEVELS_EVER = 100'000;

UserSegmentsManager* segments() { return UserSegmentsManager::getInstance(); }

}  // namespace

/// Each step has a guard of its own: one feature that fails must not keep years of progress from the server.
Value PlayerMerge::merge(const Value& player) {
    constexpr void (PlayerMerge::*STEPS[])() = {
        &PlayerMerge::mergePaid,     &PlayerMerge::mergeSegments, &PlayerMerge::mergeName,
        &PlayerMerge::mergeLevel,    &PlayerMerge::mergeDays,     &PlayerMerge::mergeVersionAndPlatforms,
        &PlayerMerge::mergePurse,    &PlayerMerge::mergeEvents,   &PlayerMerge::mergeAccounts,
        &PlayerMerge::mergeSessions, &PlayerMerge::mergeAvatars,
    };
    PlayerMerge merge(player);
    takeTotals(player);
    for (const auto step : STEPS) guarded([&] { (merge.*step)(); });
    merge._update["segments"] = toValue(segments()->userSegments());
    return merge._update;
}

void PlayerMerge::takeTotals(const Value& player) {
    AppData& data = *appData();
    ParseDB::takeTotals(player);
    if (player["createdAt"].isText()) data.installDateTime = player["createdAt"].textContent();
    data.write();
}

void PlayerMerge::addCountry(Value& update, const std::string& countryCode) {
    if (countryCode.empty()) return;
    segments()->updateCountryTierSegment(countryCode);
    segments()->updateCountryCode(countryCode);
    update["countryCode"] = countryCode;
    update["segments"] = toValue(segments()->userSegments());
}

/// Whether there are adverts may also change because somebody else plays on.
void PlayerMerge::mergePaid() {
    _data.wasAnyPurchase |= isSet("isPaid");
    if (_data.wasAnyPurchase != Config::CONFIG().paid)
        app()->cloudManager->paidChanged.dispatch(_data.wasAnyPurchase);
    if (!_data.wasAnyPurchase) return;
    if (!isSet("isPaid")) _update["isPaid"] = true;
    segments()->updatePaidSegment();
}

void PlayerMerge::mergeSegments() {
    const Value& kept = _player["segments"];
    auto* analytics = global<platform::Telemetry>();
    if (analytics && kept["paid"].isNumber()) analytics->setProperty("segment_paid", kept["paid"].text());
    segments()->syncSegments(kept);
    segments()->updateCountryCode(text("countryCode"));
    if (kept["tier"].textContent().empty()) segments()->updateCountryTierSegment(text("countryCode"));
}

/// A name that was chosen here and never arrived there is the newer one.
void PlayerMerge::mergeName() {
    const std::string nickname = FriendData::cleanName(text("nickname"));
    if (!_data.wasUserNameSavedOnline || nickname.empty())
        _update["nickname"] = _data.userName();
    else if (nickname != _data.userName())
        _data.setUserName(nickname);
}

/// The record keeps what a later version has won there, also beyond the last level of this one.
void PlayerMerge::mergeLevel() {
    const std::optional<int> done = countIn(_player["maxDoneLevel"], MOST_LEVELS_EVER);
    if (!done || *done < _data.maxDoneLevel()) {
        _update["maxDoneLevel"] = std::min(_data.maxDoneLevel(), Config::LEVEL_COUNT);
        return;
    }
    TimeBoostersManager* boosters = app()->timeBoostersManager;
    const bool hadBoosters = boosters->isEnabled();
    _data.setMaxDoneLevel(std::min(*done, Config::LEVEL_COUNT));
    if (!hadBoosters && boosters->isEnabled()) {  // of which he has heard where he won those levels
        boosters->announcementDialogShown();
        boosters->tutorialShown();
    }
    app()->cloudManager->announce(app()->cloudManager->maxDoneLevelUpdatedEvent);
}

void PlayerMerge::mergeDays() {
    if (!std::exchange(_data.isPlayDateUntold, false)) return;
    _update["daysActive"] = Parse::increment(1);
    _data.daysActive = countIn(_player["daysActive"]).value_or(_data.daysActive);
}

void PlayerMerge::mergeVersionAndPlatforms() {
    if (countIn(_player["version"]) != Config::CONFIG().version)
        _update["version"] = Config::CONFIG().version;
    const auto [here, other] = Config::IS_IOS ? std::pair("iOS", "android") : std::pair("android", "iOS");
    if (!isSet(here)) _update[here] = true;
    if (_player[other].isNone()) _update[other] = false;
    const int own = Config::IS_IOS ? UserSegmentsData::IOS : UserSegmentsData::ANDROID;
    segments()->updatePlatformSegment(isSet(here) && isSet(other) ? UserSegmentsData::BOTH_PLATFORMS : own);
}

/// The studio's gifts, which may also take away, come on top of what there is everywhere. In the same update
/// the record hears of them and loses them.
void PlayerMerge::mergePurse() {
    Value beforeGifts;
    Purse::getInstance()->merge(_player, beforeGifts);
    BoostersManager::getInstance()->syncExtraBoosters(_player, _update);
    Purse::getInstance()->merge(_player, _update);
}

void PlayerMerge::mergeEvents() { askEvents(events(), &Event::merge, _player, _update); }

void PlayerMerge::mergeAccounts() {
    if (isSet("fbReward"))
        _data.wasFbLoaded = true;
    else if (_data.wasFbLoaded)
        _update["fbReward"] = true;

    if (!text("fbId").empty()) _data.wasFBConnected = true;  // so a reinstall brings no second gift

    if (_data.appleUserId.empty()) _data.appleUserId = text("appleUID");
    if (_player.find("appleActive") && _data.appleActive && !isSet("appleActive"))
        _update["appleActive"] = true;

    const bool hasAccount = !text("appleUID").empty() || !text("fbId").empty();
    _data.isConnectedToPlayerWithSocialSave =
        hasAccount && !_data.isFacebookConnected && !app()->appleSignIn->isSignedIn();
}

/// Every update adds the sessions that the server hasn't heard of.
void PlayerMerge::mergeSessions() {
    const int counted = countIn(_player["sessionsCount"]).value_or(0);
    if (const int all = MathUtils::addUpToLimit(counted, _data.offlineSessionsCount))
        _data.savedSessionsCount = all;
}

void PlayerMerge::mergeAvatars() {
    if (const auto avatars = AvatarsCloudService::compareSavedAvatars(_player["avatars"]))
        _update["avatars"] = *avatars;
}

}  // namespace game
