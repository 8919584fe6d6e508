#include "game/cloud/player/PlayerIdentity.h"

#include "game/analytics/CommonLogger.h"
#include "game/calendar/Events.h"
#include "game/calendar/IEventsManager.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/cloud/player/AppleSignInManager.h"
#include "game/cloud/player/PlayerDataCreator.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/player/UserSegmentsManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/device/DeviceServices.h"

namespace game {

namespace {

using One = Lookup<Value>;
using Many = Lookup<Value::List>;

const std::string& idOf(const Value& record) { return record["objectId"].textContent(); }
const std::string& playerOf(const Value& device) { return idOf(device["playerId"]); }

/// By which he can come back, when the device goes over to the player who has `nextAccount`.
bool hasAccountOfHisOwn(const Value& player, const std::string& nextAccount) {
    const std::string& account = player["fbId"].textContent();
    return !account.empty() && account != nextAccount;
}

/// The purse first: it has yet to see whether he has paid.
void leavePlayer(const std::string& playerId, bool isGuest, const std::string& nextId,
                 const std::string& nextAccount = "") {
    Purse::getInstance()->leave(playerId, isGuest, nextId, nextAccount);
    AbsentPlayers::getInstance()->exchange(playerId, isGuest, nextId);
}

/// What is put away may be of an earlier day.
void refreshEvents() {
    for (const Event& event : events())
        if (event.manager) event.manager()->refreshEventDataFromConfig();
    AbsentPlayers::getInstance()->giveWhatGoesAlong();
}

}  // namespace

// ---- a device without a player

void PlayerIdentity::findOrCreate() {
    app()->parseDB->isDeviceIFAinDB(_queue->reply<One>([this](const One& device) {
        if (device.hasFailed()) return _cloud.syncAgainSoon();
        if (device.isFound() && isUsable(playerOf(*device))) return onDeviceFound(*device);
        if (device.isFound()) ParseDB::removeDevice(idOf(*device));  // of a player who is no more
        if (appData()->isFacebookConnected && !appData()->facebookUserId.empty())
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
                  if (owner.hasFailed()) return _cloud.syncAgainSoon();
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

void PlayerIdentity::create(const Value& record, Callback<> created) {
    if (!_cloud.isCloudCreated()) return post(record, created);
    partFrom(appData()->playerId(), on(this, [=, this] { post(record, created); }));
}

/// If the answer is lost, no device leads to that record, but an account may: then its notes are known again.
void PlayerIdentity::post(const Value& record, const Callback<>& created) {
    ParseDB::postPlayer(record, _queue->reply<One>([=, this](const One& player) {
        if (!player.isFound()) return;
        Purse* purse = Purse::getInstance();
        const bool isOther = _cloud.isCloudCreated();
        if (isOther) leavePlayer(appData()->playerId(), false, idOf(*player));
        adopt(idOf(*player));
        if (isOther) refreshEvents();
        Value missing;  // what was earned meanwhile
        purse->merge(*player, missing);
        UserSegmentsManager::getInstance()->syncSegments((*player)["segments"]);
        _cloud.announce(_cloud.newPlayerCreatedEvent);
        CommonLogger::logPlayerCreatedOpen();
        CommonLogger::logLogin();
        created();
        if (isOther) _cloud.syncPlayerData();  // there may be adverts again
        if (!missing.isNone()) _cloud.syncDiamonds();
    }));
}

void PlayerIdentity::adopt(const std::string& playerId) {
    appData()->setPlayerId(playerId);
    appData()->write();
    DeviceServices::registerPlayerID(playerId);
    if (auto* analytics = global<platform::Telemetry>()) analytics->setUser(playerId);
}

/// Unless he has deleted his account on another device. This one then does the same at its next start, and is
/// silent until then.
void PlayerIdentity::recoverFromLoss() {
    app()->parseDB->findDeletion(appData()->playerId(), _queue->reply<One>([this](const One& deletion) {
        if (deletion.isFound()) AccountDeletionManager::getInstance()->deleteAtNextStart();
        if (deletion.isNone()) makeAnew();
    }));
}

/// A guest's may have gone over to an account, on another phone or before these files came back: then all his
/// devices lead there.
void PlayerIdentity::makeAnew() {
    AppData& data = *appData();
    const std::string player = data.playerId();
    app()->parseDB->saveWarning("true", "CloudManager.gameProgressReceived; clear");
    _goneIds.insert(player);
    data.setPlayerId("");
    data.deviceId.clear();
    Purse::getInstance()->outliveRecord();
    app()->playerProgressManager->removeLevelData(player);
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
        if (device.isNone() || !isUsable(playerOf(*device))) return createDevice();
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
                  if (owner.isNone()) linkOrBegin();
              }));
}

/// Who has logged out keeps his player, also when somebody else logs in for the first time.
void PlayerIdentity::linkOrBegin() {
    app()->parseDB->findPlayer(appData()->playerId(), _queue->reply<One>([this](const One& player) {
        if (player.isNone()) return recoverFromLoss();  // which ends with the login
        if (!player.isFound()) return;
        hasAccountOfHisOwn(*player, _profile["fbId"].text()) ? beginAsNewPlayer(_profile)
                                                             : linkPresentPlayer();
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
    // A player who has an account of his own can be found by it again.
    switchTo(owner.playerId, present, !appData()->isConnectedToPlayerWithSocialSave);
}

void PlayerIdentity::linkPresentPlayer() {
    AbsentPlayers::getInstance()->noteReturn();
    app()->parseDB->updatePlayer(_profile, _queue->reply<bool>([] {}));
}

/// Somebody may have logged out a moment ago: only his record surely tells that he is no guest.
void PlayerIdentity::switchTo(const std::string& newId, const std::string& oldId, bool mayBeGuest) {
    partFrom(oldId, on(this, [=, this](const Value& present) {
                 if (present.isNone()) return recoverFromLoss();  // which ends with the login
                 const bool hasAccount = hasAccountOfHisOwn(present, _profile["fbId"].text());
                 goOver(newId, oldId, mayBeGuest && !hasAccount);
             }));
}

/// These files may be an older copy, and have yet to learn what his purse has done since.
void PlayerIdentity::partFrom(const std::string& playerId, Callback<Value> then) {
    app()->parseDB->findPlayer(playerId, _queue->reply<One>([then](const One& player) {
        if (player.hasFailed()) return;
        Value told;
        if (player.isFound()) Purse::getInstance()->merge(*player, told);
        then(player.isFound() ? *player : Value());
    }));
}

/// In the moment in which his record is there: nobody ever plays on with the purse, the album or the race of
/// the other. All else of the saved state stays as it is: the merge gives the new player what is better here.
void PlayerIdentity::goOver(const std::string& newId, const std::string& oldId, bool isGuest) {
    app()->parseDB->findPlayer(newId, _queue->reply<One>([=, this](const One& player) {
        if (player.isNone()) _goneIds.insert(newId);  // the next login looks further
        if (!player.isFound()) return;
        if (newId != oldId) leavePlayer(oldId, isGuest, newId, _profile["fbId"].text());
        adopt(newId);
        _profile = {};
        appData()->deviceToken.clear();
        appData()->isOldLevelDataSynced = false;
        _cloud.announce(_cloud.switchPlayerEvent);
        app()->parseDB->updateDevice();
        _cloud.merge(*player);
        refreshEvents();
    }));
}

/// What another phone has done for the present one comes with each merge.
void PlayerIdentity::settleWithTheLeft() {
    for (const Purse::Left& left : Purse::getInstance()->left())
        if (!left.isSettled && left.playerId != appData()->playerId()) settleWith(left);
}

/// Nobody can come back to a guest. The player of another account has only been logged out of, as his record
/// tells: he gets what his purse still lacks.
void PlayerIdentity::settleWith(const Purse::Left& left) {
    app()->parseDB->findPlayer(left.playerId, _queue->reply<One>([=, this](const One& player) {
        Purse* purse = Purse::getInstance();
        if (player.isNone()) purse->forget(left);
        if (!player.isFound()) return;
        if (left.isGuest && !hasAccountOfHisOwn(*player, left.nextAccount)) {
            app()->playerProgressManager->removeLevelData(left.playerId);
            ParseDB::removePlayer(left.playerId);
            return purse->forget(left);
        }
        const Value missing = Purse::missingIn(*player, left);
        if (missing.isNone()) return purse->settle(left);
        const auto heard = _queue->reply<bool>([purse, left](bool isUpdated) {
            if (isUpdated) purse->settle(left);
        });
        Parse::Put("Player", left.playerId, missing, always([heard] { heard(true); }),
                   always([heard] { heard(false); }));
    }));
}

void PlayerIdentity::unlink(const std::string& fbId) {
    _profile = {};
    if (!_cloud.isCloudCreated()) return findOrCreate();
    app()->parseDB->getDeviceCountLinkedToFb(fbId, _queue->reply<Many>([this](const Many& devices) {
        if (devices.hasFailed()) return;
        if (devices.isFound() && devices->size() > 1) return beginAsNewPlayer(Value::record());
        app()->parseDB->updatePlayer(Value::record({{"fbActive", false}}), _queue->reply<bool>([] {}));
    }));
}

/// The levels go along.
void PlayerIdentity::beginAsNewPlayer(const Value& account) {
    create(PlayerDataCreator::getDataWithFB(account), on(this, [] {
               app()->parseDB->updateDevice();
               app()->parseDB->saveWarning("New player created after fb disconnect",
                                           "CloudManager.onNewPlayerCreatedAfterDisconnect");
               app()->playerProgressManager->uploadProgressToServer();
           }));
}

}  // namespace game
