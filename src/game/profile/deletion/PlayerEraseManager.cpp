/*
 * Erases a player in a chain of requests, each sent when the one before is settled, and then
 * resets the device. start() notes the classes to empty and enters the cloud queue; removeNext()
 * takes one class at a time, and when none is left asks for the player's own record to be removed.
 * The device is reset only after that, because the player id kept on it is what a repeated try
 * works with. Both public ways share this chain and differ in their classes and in whether a
 * missing answer stops it.
 */
#include "game/profile/deletion/PlayerEraseManager.h"

#include "core/Log.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/cloud/BoostersManager.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/player/PlayerSync.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/screens/GameBlocker.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/ads/AdManager.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

constexpr std::string_view ACCOUNT_DELETION_CLASSES[] = {"Device"};
constexpr std::string_view COMPLETE_DELETION_CLASSES[] = {
    "DecorationEvent",     "AdsRewards", "BoostersPurchased", "Collectibles",  "Consent",       "Device",
    "DialogsShowing",      "Errors",     "Failures",          "FbUsers",       "FreeBonus",     "GameEconomy",
    "GlobalBoard",         "IAPs",       "LevelData",         "NativeCrashes", "ResetProgress", "Victories",
    "abTestsSegmentations"};

}  // namespace

void PlayerEraseManager::deleteUserAccount() { start(ACCOUNT_DELETION_CLASSES, true); }

void PlayerEraseManager::startErasePlayer() { start(COMPLETE_DELETION_CLASSES, false); }

/// In the queue, so that no sync under way makes anew what has just been removed.
void PlayerEraseManager::start(std::span<const std::string_view> classes, bool needsAnswers) {
    // One set of fields serves both ways, so a second start before the end would overwrite the
    // classes still left; isBusy() tells when one is under way.
    _isBusy = true;
    _classesLeft = classes;
    _needsAnswers = needsAnswers;
    app()->cloudManager->queue()->run(on<&PlayerEraseManager::removeNext>(this));
}

void PlayerEraseManager::removeNext() {
    const std::string player = appData()->playerId();
    // Without an id there is nothing to ask the server for, so only the device is reset.
    if (player.empty()) return resetDevice();
    if (_classesLeft.empty()) {
        app()->playerProgressManager->removeLevelData(player, true);
        return ask([&](auto... answers) { ParseDB::removePlayer(player, true, answers...); },
                   on<&PlayerEraseManager::resetDevice>(this));
    }
    const std::string_view name = _classesLeft.front();
    // Taken off before the request goes out, so the next round finds the rest. With "Device"
    // alone, the first round empties that class and the second removes the player.
    _classesLeft = _classesLeft.subspan(1);
    ask([&](auto... answers) { app()->parseDB->removeAllDataFromParseClass(name, player, answers...); },
        on(this, [this, name](const Value& answer) { onClassEmptied(name, answer["result"]["found"]); }));
}

void PlayerEraseManager::onClassEmptied(std::string_view name, const Value& found) {
    log(Level::INFO, "Removed player records at class:", name,
        found.isNumber() ? "; record count:" + found.text() : "");
    if (_classesLeft.empty()) log(Level::INFO, "Remove data complete");
    removeNext();
}

/// A refusal is an answer too: else a server that always refuses would lock the player out for ever.
template <typename Request>
void PlayerEraseManager::ask(Request request, Callback<Value> next) {
    // The callback holds a Ref to the manager, so it stays alive until the answer is there.
    const auto reply = app()->cloudManager->queue()->reply<std::optional<Value>>(
        [self = Ref<PlayerEraseManager>(this), next](const std::optional<Value>& answer) {
            // An empty optional means that no answer came. It ends the deletion of an account with
            // `failed`, while the developers' way goes on with an empty Value.
            if (answer || !self->_needsAnswers)
                next(answer.value_or(Value()));
            else
                self->end(self->failed);
        });
    request(Parse::Success(always([reply](const Value& answer) { reply(std::optional(answer)); })),
            Parse::Failure(always([reply](const Parse::Error& error) {
                // A refusal becomes an empty Value and the chain goes on; other errors become an
                // empty optional.
                reply(error.isRefusal ? std::optional(Value()) : std::nullopt);
            })));
}

void PlayerEraseManager::resetDevice() {
    Config::CONFIG().paid = false;
    app()->ads->isBottomAds = true;
    QZMobileUtils::clearSavedData();
    QZMobileUtils::setRemoteConfig(RemoteConfigSlots::instance().REMOTE_CONFIG);

    // Looked up before clear(), so that the second log-out below doesn't depend on what clear()
    // leaves of the connection.
    FbManager* social = appData()->isFacebookConnected ? app()->fbManager.get() : nullptr;
    if (social) social->logOut({});
    appData()->clear();
    // Set after clear(), so that the clearing can't undo it.
    appData()->wasLeaderboardExclamationUsed = true;
    if (social) social->logOutWithinGame();

    // These tell those who show the counts.
    DiamondsManager::getInstance()->setDiamondCount(AppData::START_DIAMOND_COUNT);
    BoostersManager::getInstance()->setDefaultBoostersCount();

    app()->playerProgressManager->removeFriendsProgress();
    app()->gameBlocker->destroyBlock();
    end(completed);
}

void PlayerEraseManager::end(EventSender<>& outcome) {
    // No longer busy before the event goes out, so a listener may start another try at once.
    _isBusy = false;
    outcome.dispatch();
}

}  // namespace game
