/*
 * Keeps the album in step with the player's record and with the pages on the server. Requests only
 * set a flag and call goOn(), which starts one exchange at a time and is called again when that
 * has ended well. Pages are asked for first, then new copies are told, then the state of the
 * pages. Nothing is sent before the record has been merged once. A failure drops all that was due,
 * so the next try comes with the next fetch() or send().
 */
#include "game/events/collection/album/CollectionExchange.h"

#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/album/CollectionMerge.h"
#include "game/events/collection/rewards/CollectionPrizes.h"
#include "game/kit/device/DeviceServices.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

/// It is the same when the game is installed anew, but tells nobody which device this is.
std::string nameForRecord() {
    const auto id = DeviceServices::getDeviceID();
    // Without a device id the name is made by chance. It doesn't change later, since shareCrowns()
    // keeps it in the crown book and asks only when there is none.
    return join(std::hash<std::string>()(id ? *id : join(MathUtils::random())));
}

}  // namespace

void CollectionExchange::fetch(Need need) {
    constexpr Span SETS_UPDATE_DELAY = 5min;
    const Date now = serverTime();
    // The distance counts both ways: if the clock was set back and the last fetch seems to lie an
    // hour ahead, it isn't fresh.
    const bool isFresh = std::chrono::abs(now - _lastFetch) < SETS_UPDATE_DELAY;
    if (need != AT_ONCE && !_isOtherPlayer && !_isSynchronized && isFresh) return;
    _isOtherPlayer = false;
    _lastFetch = now;
    // While another exchange is running, goOn() returns at once. The flag stays, and the request
    // is made when that one is done.
    _isFetchDue = true;
    goOn();
}

void CollectionExchange::send() {
    _isSendDue = true;
    goOn();
}

void CollectionExchange::merge(const Value& player, Value& update) {
    CollectionAlbum& album = _collection->album();
    const CollectionRecordMerge merged = mergeRecord(album.record, player["collection"]);
    if (merged.update.isNone()) return;
    // Before follow() changes the album, as what is due is read from the pages of the old one.
    if (merged.isOtherAlbum) CollectionPrizes::payDebts();
    follow(album, merged);
    update["collection"] = merged.update;
    // Has to come after the update was put in its place, as it adds the crown notes to it; the
    // assignment would wipe them out.
    shareCrowns(player["collection"], update["collection"]);
    _collection->save();
    onSynchronized();
    const bool isOther = merged.isOtherAlbum || merged.isOtherKind;
    if (isOther) _collection->albumClosed.dispatch();
    // A new phone may have asked for the pages before it knew whose they are.
    if (isOther || (album.sets.empty() && _collection->eventAvailable())) fetch(AT_ONCE);
}

void CollectionExchange::shareCrowns(const Value& known, Value& update) {
    CollectionAlbum& album = _collection->album();
    CrownBook& book = album.record.crownBook;
    if (book.device.empty()) book.device = nameForRecord();
    const int before = album.crowns();
    // Notes on an album of another number are not joined: its crowns don't count in this one.
    album.joinCrowns(known["it"].integer() == album.record.iteration ? known["cr"] : Value());
    if (!book.notes.empty()) update["cr"] = toValue(book.notes);
    if (album.crowns() != before) _collection->pagesChanged.dispatch();
}

void CollectionExchange::onSynchronized() {
    // Only the first call sends. Until then goOn() holds back all that is due to be sent.
    if (!std::exchange(_isSynchronized, true)) send();
}

/// After a failure the server must first tell what has arrived.
void CollectionExchange::goOn() {
    if (_isBusy) return;
    const auto& untold = _collection->album().untold;
    // When no exchange is running, a copy still marked as sent is one whose answer never came.
    // Sending it again could count it twice, so the pages are asked for first.
    const bool isDoubtful = std::ranges::any_of(untold, &CollectionItemVO::isSent);
    const bool canSend = _isSynchronized && _isSendDue;
    if (_isFetchDue || (canSend && isDoubtful)) return askForSets();
    if (!canSend) return;
    // After the copies were told the send flag is still set, so the next round finds none left and
    // sends the pages. Only sendSets() clears it.
    untold.empty() ? sendSets() : sendCopies();
}

// Clearing the flags too keeps a lasting failure from being repeated without end. Copies marked as
// sent stay marked.
void CollectionExchange::onFailed() { _isBusy = _isFetchDue = _isSendDue = false; }

// ---- the pages

void CollectionExchange::askForSets() {
    const CollectionUserData& record = _collection->userData();
    if (record.iteration < 1 || appData()->playerId().empty()) return onFailed();  // the server knows neither
    _isBusy = true;
    _isFetchDue = false;
    // Notes the player, number and kind at the time of asking, so that onSets() can compare them
    // with those at the time of the answer.
    const auto answered = [this, asked = askedNow()](const Value& answer) { onSets(asked, answer); };
    app()
        ->parseDB->getSets(record.collectionType, record.iteration)
        .onSuccess(on(this, answered))
        .onFailure(on(this, [this] { onFailed(); }));
}

CollectionExchange::Asked CollectionExchange::askedNow() const {
    const CollectionUserData& record = _collection->userData();
    return {appData()->playerId(), record.iteration, record.collectionType};
}

/// An answer for an album that has gone meanwhile, or for somebody else, is of no use.
void CollectionExchange::onSets(const Asked& asked, const Value& answer) {
    _isBusy = false;
    CollectionAlbum& album = _collection->album();
    if (asked != askedNow()) {
        // The answer is dropped, and goOn() asks again for the album that is there now.
        _isFetchDue = true;
    } else {
        // Has to be read before takeSets() fills the pages, or the event would never be announced.
        const bool areFirst = album.sets.empty();
        if (!answer.isList() || !takeSets(album, answer.list())) return onFailed();
        _collection->save();
        _collection->pagesChanged.dispatch();
        if (areFirst) EventMap::get().announce("collection");
        if (!album.untold.empty()) _isSendDue = true;
    }
    goOn();
}

// ---- what is new here

/// They stay marked until the answer: the program may end before it.
void CollectionExchange::sendCopies() {
    Value::List copies;
    for (CollectionItemVO& copy : _collection->album().untold) {
        copy.isSent = true;
        copies.push_back(copy.told());
    }
    _collection->save();
    onceSaved([copies] { return app()->parseDB->saveCollectedSetItems(copies); },
              [this] {
                  // Copies found while the request was running aren't marked and stay for the next
                  // round: with three sent and one found meanwhile, that one remains.
                  std::erase_if(_collection->album().untold, &CollectionItemVO::isSent);
                  _collection->save();
              });
}

void CollectionExchange::sendSets() {
    const auto& sets = _collection->album().sets;
    _isSendDue = false;
    if (sets.empty()) return;
    Value::List states;
    for (const CollectionSet& set : sets) states.push_back(set.told());
    // The states are captured as they are now. A send() during the request sets the flag again,
    // and another round tells what has changed.
    onceSaved(
        [states, row = sets.back().parentObjectId] { return app()->parseDB->savePlayerSets(states, row); });
}

/// Else a program that ends now would find things told there that it has never given.
void CollectionExchange::onceSaved(std::function<platform::Future<>()> tell, std::function<void()> onTold) {
    // Set before the save is written, not just before the request, so that no second exchange can
    // start in between.
    _isBusy = true;
    const auto told = [this, onTold, player = appData()->playerId()] {
        // If the player has changed meanwhile, the list of untold copies is no longer the one that
        // was sent, so nothing is erased from it. The exchange itself still ends and goes on.
        if (onTold && player == appData()->playerId()) onTold();
        _isBusy = false;
        goOn();
    };
    appData()->write(on(this, [this, tell, told] {
        tell().onSuccess(on(this, told)).onFailure(on(this, [this] { onFailed(); }));
    }));
}

}  // namespace game
