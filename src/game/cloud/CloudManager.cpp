/*
 * Keeps the save on this device and the player's record on the server in step, through jobs that
 * wait in one queue. A full sync reads the record, merges it with the save and sends back what
 * differs; a device without a player is handed to the identity instead. Whether connecting is
 * allowed is checked when a job's turn comes, since that may change while it waits. Those who ask
 * for diamonds are collected in a list, which a full sync can answer as well as a read made just
 * for them.
 */
#include "game/cloud/CloudManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/IPrivacyManager.h"
#include "game/calendar/Events.h"
#include "game/cloud/BoostersManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/cloud/player/AbsentPlayers.h"
#include "game/cloud/player/AccountDeletionManager.h"
#include "game/cloud/player/PlayerDataCreator.h"
#include "game/cloud/player/PlayerIdentity.h"
#include "game/cloud/player/PlayerMerge.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/TimeUtils.h"
#include "platform/App.h"

namespace game {

namespace {

/// Also without a network: the gift for those who were away looks at these days.
void noteDayOfPlay(AppData& data, Date now) {
    // Later syncs on the same day change nothing, and neither does a clock that has gone back.
    if (TimeUtils::getDaysBetween(data.playDate, now) <= 0) return;
    // The last day of play becomes the previous one, unless a later one is already noted: with 3
    // and 5 stored and today the 9th, they become 5 and 9.
    data.prevPlayDate = {std::max(data.prevPlayDate.milliseconds, data.playDate.milliseconds)};
    data.playDate = now;
    data.isPlayDateUntold = true;
    data.write();
}

/// Sessions aren't among the fields: each update tells of them.
bool isNewTo(const Value& player, const Value& update) {
    // Goes through the fields of the update, so one that only the record has doesn't count as new.
    return appData()->offlineSessionsCount > 0 ||
           std::ranges::any_of(update.members(),
                               [&](const Member& field) { return player[field.name] != field.value; });
}

}  // namespace

// The header only declares the queue's and the identity's classes. Both are defined here, where
// the references to them can be destroyed with the full types known.
CloudManager::CloudManager() = default;
CloudManager::~CloudManager() = default;

void CloudManager::build() {
    Controller::build();
    _queue = make<PlayerSync>();
    _identity = make<PlayerIdentity>(this, _queue.get());
    // A read that came back for another player has answered nobody.
    listen(_queue->jobEnded, [this] {
        if (!_diamondsAskers.empty()) _queue->run(on<&CloudManager::runDiamondsSync>(this));
    });
}

bool CloudManager::isCloudCreated() const { return !appData()->playerId().empty(); }

bool CloudManager::mayConnect() {
    // Without his save the player looks like one who owns nothing, and his record would believe it.
    if (!appData()->sharedObject->wasReadable()) return false;
    const auto* deletion = AccountDeletionManager::getInstance();
    return app()->privacyManager->isPolicyAccepted() && !deletion->accountDeleted &&
           !deletion->completeDeletionAvailable();
}

// A job that may not connect when its turn comes is dropped, not put off.
template <typename Job>
void CloudManager::enqueue(Job job) {
    _queue->run(on(this, [job] {
        if (mayConnect()) job();
    }));
}

// The signal is held by reference until the game is active, so it must live at least that long, as
// this manager's own members do.
void CloudManager::announce(EventSender<>& signal) {
    global<platform::App>()->whenActive(on(this, [&signal] { signal.dispatch(); }));
}

// ---- who plays

void CloudManager::fbConnected(const Value& fbData) {
    enqueue([=, this] { _identity->link(fbData); });
}

void CloudManager::disconnectFb() {
    Purse::getInstance()->closeAccounts();
    AbsentPlayers::getInstance()->noteLogout();
    // The id is copied now, because the save may no longer have it when the job runs.
    enqueue([this, fbId = appData()->facebookUserId] { _identity->unlink(fbId); });
}

void CloudManager::switchPlayers(const std::string& newPlayerId, const std::string& oldPlayerId,
                                 bool needRemove) {
    enqueue([=, this] { _identity->switchTo(newPlayerId, oldPlayerId, needRemove); });
}

void CloudManager::adoptPlayer(const std::string& playerId) { PlayerIdentity::adopt(playerId); }

void CloudManager::replacePlayer(const Value& extraFields, Callback<> created) {
    enqueue([=, this] {
        Value record = PlayerDataCreator::createDefault();
        // Comes after the defaults, so an extra field wins over a default of the same name.
        for (const auto& [name, value] : extraFields.members()) record[name] = value;
        _identity->create(record, created);
    });
}

// ---- the whole record

void CloudManager::sync(bool shouldLogUserSession) {
    noteDayOfPlay(*appData(), app()->onlineTimeManager->getDateNow());
    // Counted and saved before the queue is asked, so the session isn't lost when no server can be
    // reached. A count above 0 later makes an update go out even if no field differs.
    if (shouldLogUserSession) {
        ++appData()->offlineSessionsCount;
        appData()->write();
    }
    syncPlayerData();
}

/// A server in trouble is asked less and less: a crowd of new phones would keep it there.
void CloudManager::syncAgainSoon() {
    constexpr double LONGEST = 60;  // seconds
    // At most one retry waits at a time; a newer one takes its place.
    free(_nextTry);
    if (!Parse::hasServer()) return;
    _nextTry = after(_untilNextTry, on<&CloudManager::syncPlayerData>(this));
    // The waits grow from 5 to 7.5 to 11.25 seconds and so on, but not beyond 60.
    _untilNextTry = std::min(1.5 * _untilNextTry, LONGEST);
    // The server's return can start the sync before the delay has run out.
    app()->onlineTimeManager->serverIsBackEvent.addListener(on<&CloudManager::syncPlayerData>(this));
}

void CloudManager::syncPlayerData() { _queue->run(on<&CloudManager::runSync>(this)); }

void CloudManager::runSync() {
    if (!mayConnect()) return;
    free(_nextTry);  // it is this one
    if (!isCloudCreated()) return _identity->findOrCreate();
    if (auto* analytics = global<platform::Telemetry>()) analytics->setUser(appData()->playerId());
    CommonLogger::logLogin();
    // Three outcomes are told apart: a record is merged, a certain absence counts as a loss to
    // recover from, and a read without an answer leaves both sides as they were.
    const auto onRead = [this](const Lookup<Value>& player) {
        if (player.isFound()) return merge(*player);
        answerForDiamonds(false);
        if (player.isNone()) return _identity->recoverFromLoss();
        // Only a device with no install date yet tries again by itself; the others wait for the
        // next sync.
        const bool wasEverRead = !appData()->installDateTime.empty();
        if (!wasEverRead) syncAgainSoon();
    };
    app()->parseDB->findPlayer(appData()->playerId(), _queue->reply<Lookup<Value>>(onRead));
}

void CloudManager::merge(const Value& player) {
    announce(onUserIDsGathered);
    Value update = PlayerMerge::merge(player);
    _identity->refreshDevice();
    answerForDiamonds(true);
    // A record without a country gets one before the update goes out. Otherwise it is sent only if
    // it brings something new; if not, the record holds it all already, and it counts as recorded
    // without a request.
    if (player["countryCode"].textContent().empty())
        sendWithCountry(update);
    else if (isNewTo(player, update))
        send(update);
    else
        onRecorded(update);
    CloudLog::sendLocalErrorsToParseServer();
    CloudLog::sendLocalConsentsDecisionsToParseServer();
    app()->playerProgressManager->syncScores();
    _identity->settleWithTheLeft();
}

void CloudManager::sendWithCountry(const Value& update) {
    // One reply serves both outcomes. A failed lookup passes an empty code, so the update is still
    // sent.
    const auto onCountry = _queue->reply<std::string>([=, this](const std::string& code) {
        Value completed = update;
        PlayerMerge::addCountry(completed, code);
        send(completed);
    });
    app()->parseDB->getCountryCode().onSuccess(onCountry).onFailure(on(this, [onCountry] { onCountry(""); }));
}

void CloudManager::send(const Value& update) {
    // After a failure nothing is marked as recorded, so the next sync can find the same difference
    // again.
    app()->parseDB->updatePlayer(update, _queue->reply<bool>([=, this](bool isUpdated) {
        // Whoever came meanwhile has waited long enough for a server that doesn't answer.
        isUpdated ? onRecorded(update) : answerForDiamonds(false);
    }));
}

void CloudManager::onRecorded(const Value& update) {
    BoostersManager::getInstance()->onUpdated(update);
    // A player who has renamed himself since the update was made doesn't get the mark, for the
    // server has only his former name.
    if (update["nickname"] == Value(appData()->userName())) appData()->wasUserNameSavedOnline = true;
    appData()->write();
    askEvents(events(), &Event::merged, update);
}

// ---- the wallet

/// Any read of the record serves, also one that is under way.
void CloudManager::syncDiamonds(const Callback<bool>& done) {
    // Joins the list before anything can answer, so that an immediate refusal reaches this asker
    // too.
    _diamondsAskers.push_back(done);
    if (!isCloudCreated()) return answerForDiamonds(false);
    _queue->run(on<&CloudManager::runDiamondsSync>(this));
}

void CloudManager::runDiamondsSync() {
    // An earlier job may have answered everybody while this one waited, and then no read is
    // needed.
    if (_diamondsAskers.empty()) return;
    if (!mayConnect() || !isCloudCreated()) return answerForDiamonds(false);
    const auto onRead = [this](const Lookup<Value>& player) {
        if (!player.isFound()) return answerForDiamonds(false);
        Value update;
        PlayerMerge::takeTotals(*player);
        Purse::getInstance()->merge(*player, update);
        // The purse is merged by now, so the askers needn't wait for the update to be written.
        answerForDiamonds(true);
        if (!update.isNone()) send(update);
    };
    app()->parseDB->findPlayer(appData()->playerId(), _queue->reply<Lookup<Value>>(onRead));
}

void CloudManager::answerForDiamonds(bool isSynced) {
    // A failure that nobody waits for stays silent, but a success is announced even without
    // askers, as after a full sync.
    if (!isSynced && _diamondsAskers.empty()) return;
    // The list is emptied before any asker is called, so one who asks again from within his
    // callback joins a fresh list and doesn't disturb this loop.
    for (const Callback<bool>& asker : std::exchange(_diamondsAskers, {}))
        global<platform::App>()->whenActive(on(this, [=] { guarded([&] { asker(isSynced); }); }));
    announce(isSynced ? onDiamondsSyncedEvent : onDiamondsSyncFailedEvent);
}

}  // namespace game
