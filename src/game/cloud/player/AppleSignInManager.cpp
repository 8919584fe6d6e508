/*
 * Takes a player through signing in to the Apple account, leaving it again, and the first sync of
 * a device. Where the flow needs the server, it looks up the devices linked to the saved Apple id,
 * and the answer decides whether this device keeps its player, goes over to another or gets a new
 * one. The id and its flag live in the app data, where the facade puts them before it reports
 * success, so the handlers read them there instead of being handed them.
 */
#include "game/cloud/player/AppleSignInManager.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

namespace {

/// What the player's record says of the account.
Value accountFields() {
    // Without an id the record stays empty, so a new player gets no account fields at all.
    if (appData()->appleUserId.empty()) return Value::record();
    return Value::record({{"appleUID", appData()->appleUserId}, {"appleActive", appData()->appleActive}});
}

void findLinkedDevices(ParseDB::FoundAll done) {
    app()->parseDB->getDeviceCountLinkedToAppleUserId(appData()->appleUserId, std::move(done));
}

/// "" when there is none.
std::string playerOfFirst(const Lookup<Value::List>& devices) {
    // A failed lookup gives "" just as an empty one does, so a caller that must tell them apart
    // has to ask hasFailed() first.
    return devices.isFound() ? devices->front()["playerId"]["objectId"].textContent() : "";
}

}  // namespace

bool AppleSignInManager::isSignedIn() const {
    // A saved id alone isn't enough: the account must also be active and the facade support it.
    return isSupported() && !appData()->appleUserId.empty() && appData()->appleActive;
}

// ---- signing in

void AppleSignInManager::startAppleSingIn() {
    // Listening starts before the attempt, so that an answer given within trySignIn() is heard as
    // well.
    listen(_facade->successConnectToAppleEvent, on<&AppleSignInManager::onSignedIn>(this));
    listen(_facade->errorConnectToAppleEvent, on<&AppleSignInManager::onSignInFailed>(this));
    _facade->trySignIn();
}

void AppleSignInManager::stopWaitingForFacade() {
    // Both listeners go at the first answer, whichever it is, so that a later event can't run the
    // handlers of an attempt that is over.
    stopListening(_facade->successConnectToAppleEvent);
    stopListening(_facade->errorConnectToAppleEvent);
}

void AppleSignInManager::onSignInFailed() {
    stopWaitingForFacade();
    errorLoginEvent.dispatch();
}

void AppleSignInManager::onSignedIn() {
    stopWaitingForFacade();
    if (app()->cloudManager->isCloudCreated())
        return findLinkedDevices(on<&AppleSignInManager::onDevicesAtSignIn>(this));
    app()->cloudManager->initCloud();
    successLoginEvent.dispatch();
}

// Linked devices go before player records: only if no device names a player does the search go on
// to the records with this Apple id.
void AppleSignInManager::onDevicesAtSignIn(const Records& devices) {
    if (const std::string owner = playerOfFirst(devices); !owner.empty())
        switchTo(owner, join("linked devices:", devices->size()),
                 "AppleSignInManager.onDeviceCountAppleSingInHandler",
                 !appData()->isConnectedToPlayerWithSocialSave);
    else if (isSignedIn())
        app()->parseDB->findPlayersByAppleUIDs({appData()->appleUserId},
                                               on<&AppleSignInManager::onPlayersAtSignIn>(this));
    else
        updatePlayerAndSuccessConnect();
}

void AppleSignInManager::onPlayersAtSignIn(const Records& players) {
    // Where no record has the id, the present player counts as its owner, and only his record is
    // updated.
    const std::string owner = players.isFound() ? players->front()["objectId"].text() : appData()->playerId();
    if (owner == appData()->playerId()) return updatePlayerAndSuccessConnect();
    switchTo(owner, join("players with same apple id:", players->size()),
             "AppleSignInManager.onPlayersFoundedHandler", true);
}

void AppleSignInManager::switchTo(const std::string& playerId, std::string_view reason,
                                  std::string_view method, bool needRemove) {
    const std::string present = appData()->playerId();
    app()->parseDB->saveWarning(join("Switch player(", present, ") to (", playerId, "); Have ", reason),
                                method);
    // A linked device may name the player who is here already. Going from "A" to "A" must not
    // remove "A", hence the comparison.
    app()->cloudManager->switchPlayers(playerId, present, needRemove && playerId != present);
    successLoginEvent.dispatch();
}

void AppleSignInManager::updatePlayerAndSuccessConnect() {
    // The account is written only while the sign-in is in force; an id whose flag is down is not
    // sent.
    app()->parseDB->updatePlayer(isSignedIn() ? accountFields() : Value::record());
    successLoginEvent.dispatch();
}

// ---- leaving

void AppleSignInManager::startDisconnect() {
    Purse::getInstance()->closeAccounts();
    AbsentPlayers::getInstance()->noteLogout();
    // The lookup has to come before the facade's disconnect(), which clears the id that
    // findLinkedDevices() reads.
    if (app()->cloudManager->isCloudCreated())
        return findLinkedDevices(on<&AppleSignInManager::onDevicesAtDisconnect>(this));
    _facade->disconnect();
    app()->cloudManager->initCloud();
    successDisconnectEvent.dispatch();
}

/// Where other devices share the player, it stays theirs, and this one goes on with a new one.
void AppleSignInManager::onDevicesAtDisconnect(const Records& devices) {
    // The id is copied now, because by the time the callback runs the app data names the new
    // player.
    const auto onReplaced = [former = appData()->playerId()] {
        app()->parseDB->updateDevice();
        app()->playerProgressManager->uploadProgressToServer();
        app()->parseDB->saveWarning(join("Created new Player after disconnect old (", former, ") from apple"),
                                    "AppleSignInManager.onNewPlayerCreatedAfterDisconnect");
    };
    _facade->disconnect();
    // The count includes this device. With 2 devices the player is left to the other one and a new
    // player is made here; with 1 he stays, and only his flag goes down.
    if (devices.isFound() && devices->size() > 1)
        app()->cloudManager->replacePlayer(Value::record(), on(this, onReplaced));
    else
        app()->parseDB->updatePlayer(Value::record({{"appleActive", false}}));
    successDisconnectEvent.dispatch();
}

// ---- a device without a player

void AppleSignInManager::startSyncWithParse() {
    if (isSignedIn())
        findLinkedDevices(on<&AppleSignInManager::onDevicesAtStart>(this));
    else
        createFirstPlayer();
}

/// Without an answer the next sync asks again: a new player would hide the one that the account has.
void AppleSignInManager::onDevicesAtStart(const Records& devices) {
    // A player may also have arrived while the lookup was under way, and this answer must not
    // replace him.
    if (devices.hasFailed() || app()->cloudManager->isCloudCreated()) return;
    const std::string owner = playerOfFirst(devices);
    if (owner.empty()) return createFirstPlayer();
    app()->cloudManager->adoptPlayer(owner);
    app()->parseDB->createNewDevice(on<&CloudManager::syncGameProgress>(app()->cloudManager.get()));
}

void AppleSignInManager::createFirstPlayer() {
    // The device record and the upload wait for the callback, since they need the new player's id.
    app()->cloudManager->replacePlayer(
        accountFields(), on(this, [] {
            app()->parseDB->createNewDevice(on<&CloudManager::syncPlayerData>(app()->cloudManager.get()));
            app()->playerProgressManager->uploadProgressToServer();
        }));
}

}  // namespace game
