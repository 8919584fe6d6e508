#include "game/cloud/player/PlayerIdentity.h"

#include "game/analytics/CommonLogger.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/player/DiamondsReconciler.h"
#include "game/cloud/player/PlayerDataCreator.h"
#include "game/cloud/player/UserSegmentsManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/profile/connect/AppleSignInManager.h"

namespace game {

namespace {

using One = Lookup<Value>;
using Many = Lookup<Value::List>;

const std::string& idOf(const Value& record) { return record["objectId"].textContent(); }
const std::string& playerOf(const Value& device) { return idOf(device["playerId"]); }

}  // namespace

// ---- a device without a player

void PlayerIdentity::findOrCreate() {
    app()->parseDB->isDeviceIFAinDB(_queue->reply<One>([this](const One& device) {
        if (device.hasFailed()) return;
        if (device.isFound() && isUsable(idOf(*device)) && isUsable(playerOf(*device)))
            onDeviceFound(*device);
        else if (appData()->isFacebookConnected && !appData()->facebookUserId.empty())
            findByAccount();
        else if (app()->appleSignIn->isSupported())
            app()->appleSignIn->startSyncWithParse();
        else
            createWithDevice(PlayerDataCreator::getDataWithFB(_profile));
    }));
}

void PlayerIdentity::onDeviceFound(const Value& device) {
    appData()->deviceId = idOf(device);
    adopt(playerOf(device));
    _cloud.announce(_cloud.onUserIDsGathered);
    _cloud.syncPlayerData();
    if (!_profile.isNone()) _cloud.fbConnected(_profile);
}

void PlayerIdentity::findByAccount() {
    const std::string fbId = appData()->facebookUserId;
    findOwner(fbId, on(this, [this, fbId](const Lookup<AccountOwner>& owner) {
                  if (owner.isNone())
                      createWithDevice(PlayerDataCreator::getDataWithFB(Value::record(), fbId, true));
                  if (!owner.isFound()) return;
                  adopt(owner->playerId);
                  createDevice();
                  _cloud.syncPlayerData();
              }));
}

void PlayerIdentity::createWithDevice(const Value& record) {
    create(record, on(this, [this] {
               createDevice();
               app()->playerProgressManager->uploadProgressToServer();
           }));
}

/// The new record has the whole wallet, and so all that the journal holds now. If the answer is lost, no
/// device leads to that record, but an account may: then its count is known again.
void PlayerIdentity::create(const Value& record, Callback<> created) {
    if (appData()->notFlushed) return;  // the journal on the disk would come on top of it
    if (!_cloud.isCloudCreated()) DiamondsReconciler::getInstance()->noteSent(appData()->diamondCount);
    const size_t entries = appData()->diamondsTransactionStack.size();
    ParseDB::postPlayer(record, _queue->reply<One>([=, this](const One& player) {
        if (!player.isFound()) return;
        adopt(idOf(*player));
        DiamondsReconciler::getInstance()->settle(entries);
        UserSegmentsManager::getInstance()->syncSegments((*player)["segments"]);
        _cloud.announce(_cloud.newPlayerCreatedEvent);
        CommonLogger::logPlayerCreatedOpen();
        CommonLogger::logLogin();
        created();
        // What was earned meanwhile.
        if (!appData()->diamondsTransactionStack.empty()) _cloud.syncDiamonds();
    }));
}

void PlayerIdentity::adopt(const std::string& playerId) {
    const std::string& before = appData()->playerId();
    if (!before.empty() && before != playerId) DiamondsReconciler::getInstance()->forget();
    appData()->setPlayerId(playerId);
    appData()->write();
    QZMobileUtils::registerPlayerID(playerId);
    if (auto* analytics = global<platform::Telemetry>()) analytics->setUser(playerId);
}

void PlayerIdentity::recoverFromLoss() {
    AppData& data = *appData();
    const std::string player = data.playerId();
    app()->parseDB->saveWarning("true", "CloudManager.gameProgressReceived; clear");
    _goneIds.insert({player, data.deviceId});
    data.setPlayerId("");
    DiamondsReconciler::getInstance()->forget();
    app()->playerProgressManager->removeLevelData(player);
    ParseDB::removeDevice(std::exchange(data.deviceId, ""));
    data.write();
    findOrCreate();
}

// ---- the device's own record

void PlayerIdentity::createDevice() {
    app()->parseDB->createNewDevice(_queue->reply<bool>([this](bool isCreated) {
        if (isCreated) _cloud.announce(_cloud.onUserIDsGathered);
    }));
}

void PlayerIdentity::refreshDevice() {
    ParseDB* server = app()->parseDB;
    if (!appData()->deviceId.empty()) {
        if (!std::exchange(app()->isIFAUpdated, true)) server->updateDevice();
        if (!std::exchange(appData()->isProperDeviceName, true)) server->updateDeviceName();
        return;
    }
    // Without one a reinstall would find nothing. It may be there all the same, if only the answer was lost.
    server->isDeviceIFAinDB(_queue->reply<One>([this, server](const One& device) {
        if (device.hasFailed()) return;
        if (device.isNone() || !isUsable(idOf(*device))) return createDevice();
        appData()->deviceId = idOf(*device);
        appData()->write();
        server->updateDevice();
    }));
}

// ---- the social account

void PlayerIdentity::findOwner(const std::string& fbId, const Callback<Lookup<AccountOwner>>& done) {
    using Answer = Lookup<AccountOwner>;
    const auto answer = [this, done](const AccountOwner& owner) {
        if (owner.playerId.empty()) return done(Answer::failed());
        done(isUsable(owner.playerId) ? Answer(owner) : Answer::none());
    };
    const auto onPlayers = [=](const Many& players) {
        if (!players.isFound()) return done(players.isNone() ? Answer::none() : Answer::failed());
        answer({.playerId = idOf(players->front()), .players = players->size()});
    };
    app()->parseDB->getDeviceCountLinkedToFb(fbId, _queue->reply<Many>([=, this](const Many& devices) {
        if (devices.hasFailed()) return done(Answer::failed());
        if (devices.isFound())
            return answer({.playerId = playerOf(devices->front()), .devices = devices->size()});
        app()->parseDB->findPlayersByFbIds({fbId}, _queue->reply<Many>(onPlayers));
    }));
}

void PlayerIdentity::link(const Value& profile) {
    _profile = profile;
    if (!_cloud.isCloudCreated()) return findOrCreate();
    findOwner(profile["fbId"].text(), on(this, [this](const Lookup<AccountOwner>& owner) {
                  if (owner.isFound()) onOwnerFound(*owner);
                  if (owner.isNone()) linkPresentPlayer();
              }));
}

void PlayerIdentity::onOwnerFound(const AccountOwner& owner) {
    const std::string present = appData()->playerId();
    if (owner.playerId == present) {
        linkPresentPlayer();
        return _cloud.syncPlayerData();
    }
    const std::string message = join("Switch player(", present, ") to (", owner.playerId, "); Have ");
    if (owner.devices > 0)
        app()->parseDB->saveWarning(join(message, "linked devices:", owner.devices),
                                    "CloudManager.onDeviceCountFbConnected");
    else
        app()->parseDB->saveWarning(join(message, "players with same fb id:", owner.players),
                                    "CloudManager.onFoundPlayersWithSameFBIDHandler");
    _profile = {};
    // A player who has an account of his own can be found by it again.
    switchTo(owner.playerId, present, !appData()->isConnectedToPlayerWithSocialSave);
}

void PlayerIdentity::linkPresentPlayer() {
    app()->parseDB->updatePlayer(_profile, _queue->reply<bool>([] {}));
}

/// The saved state stays as it is: the merge gives the new player what is better here.
void PlayerIdentity::switchTo(const std::string& newId, const std::string& oldId, bool needRemove) {
    adopt(newId);
    appData()->deviceToken.clear();
    appData()->isOldLevelDataSynced = false;
    _cloud.announce(_cloud.switchPlayerEvent);
    app()->parseDB->updateDevice();
    _cloud.syncPlayerData();
    if (needRemove) removeLeftBehind(oldId);
}

/// Never the player of another account, who has only been logged out of: his record alone can tell.
void PlayerIdentity::removeLeftBehind(const std::string& playerId) {
    app()->parseDB->findPlayer(playerId, _queue->reply<One>([playerId](const One& player) {
        if (!player.isFound()) return;
        const std::string& account = (*player)["fbId"].textContent();
        if (!account.empty() && account != appData()->facebookUserId) return;
        app()->playerProgressManager->removeLevelData(playerId);
        ParseDB::removePlayer(playerId);
    }));
}

void PlayerIdentity::unlink(const std::string& fbId) {
    _profile = {};
    if (!_cloud.isCloudCreated()) return findOrCreate();
    app()->parseDB->getDeviceCountLinkedToFb(fbId, _queue->reply<Many>([this](const Many& devices) {
        if (devices.hasFailed()) return;
        if (devices.isFound() && devices->size() > 1) return leaveToOtherDevices();
        app()->parseDB->updatePlayer(Value::record({{"fbActive", false}}), _queue->reply<bool>([] {}));
    }));
}

void PlayerIdentity::leaveToOtherDevices() {
    create(PlayerDataCreator::getDataWithFB(Value::record()), on(this, [] {
               app()->parseDB->updateDevice();
               app()->parseDB->saveWarning("New player created after fb disconnect",
                                           "CloudManager.onNewPlayerCreatedAfterDisconnect");
               app()->playerProgressManager->uploadProgressToServer();
           }));
}

}  // namespace game
