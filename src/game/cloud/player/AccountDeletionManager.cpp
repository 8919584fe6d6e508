/*
 * Carries a deletion request from the wish to the erasure. The local record holds the time of the
 * request and the id of its server row; the time alone decides whether a request stands. Sending
 * stores the time first and the id when the server replies, withdrawing removes the time, and
 * carrying it out marks the row and starts PlayerEraseManager.
 */
#include "game/cloud/player/AccountDeletionManager.h"

#include "game/cloud/server/OnlineTimeManager.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/profile/deletion/PlayerEraseManager.h"

namespace game {

namespace {

enum class Wish { ASKED, WITHDRAWN, CARRIED_OUT };

// Asked is true in all three, as the row exists because of it. A withdrawn request therefore reads
// true, true, false.
Value flagsOf(Wish wish) {
    return Value::record({{"askedDeletion", true},
                          {"canceledDeletion", wish == Wish::WITHDRAWN},
                          {"deletedAccount", wish == Wish::CARRIED_OUT}});
}

}  // namespace

/// A damaged save must never pass for a request of 1970.
AccountDeletionLocalData AccountDeletionManager::localData() const {
    const Value& saved = data().accountDeletionLocalData;
    auto request = fromValue<AccountDeletionLocalData>(saved);
    // Written as a negation so that an absent time and a NaN are dropped along with zero and
    // negative numbers.
    if (!saved["requestTimestamp"].isNumber() || !(request.requestTimestamp > 0))
        request.requestTimestamp.reset();
    return request;
}

// Replaces the whole record. A field the caller doesn't name is lost, so whoever wants to keep the
// time or the id has to pass it again.
void AccountDeletionManager::save(const AccountDeletionLocalData& request) {
    data().accountDeletionLocalData = toValue(request);
    data().write();
}

bool AccountDeletionManager::restartDialogAvailable() const {
    const std::optional<double> asked = localData().requestTimestamp;
    return asked && *asked < app()->onlineTimeManager->getTimeNow();
}

bool AccountDeletionManager::completeDeletionAvailable() const {
    const std::optional<double> asked = localData().requestTimestamp;
    // A difference of 14 days is too early, 15 is enough.
    return asked && TimeUtils::getDaysBetween({*asked}, TimeUtils::now()) >= DAYS_BEFORE_CLEAR_DATA;
}

void AccountDeletionManager::sendDeletionRequest() {
    // Saved before the post, so the request stands even if no reply comes. This also clears the id
    // of an earlier row.
    save({.requestTimestamp = app()->onlineTimeManager->getTimeNow()});
    ParseDB::saveAccountDeletionRequest(flagsOf(Wish::ASKED),
                                        on<&AccountDeletionManager::onRequestStored>(this));
}

void AccountDeletionManager::onRequestStored(const Value& reply) {
    if (reply.find("error") || !reply["objectId"].isText()) return;
    // The time is read again here: if the request was withdrawn before the reply came, it stays
    // withdrawn and only the id is added.
    save({localData().requestTimestamp, reply["objectId"].text()});
}

void AccountDeletionManager::discardDeletionRequest() {
    updateRow(flagsOf(Wish::WITHDRAWN));
    save({.parseObjectId = localData().parseObjectId});
}

void AccountDeletionManager::deleteAtNextStart() {
    // The smallest whole number that localData accepts; a zero would be dropped as damaged. It
    // lies so far back that the 15 days are long over.
    constexpr double LONG_DUE = 1;
    save({.requestTimestamp = LONG_DUE});
}

/// The row tells his other devices, so there has to be one.
void AccountDeletionManager::deleteAccountCompletely() {
    accountDeleted = true;
    if (localData().parseObjectId.empty())
        ParseDB::saveAccountDeletionRequest(flagsOf(Wish::CARRIED_OUT), {});
    else
        updateRow(flagsOf(Wish::CARRIED_OUT));
    // Held in a member because the erasure goes on after this method returns. The listeners are
    // added before it starts, so an early signal isn't missed.
    _erase = make<PlayerEraseManager>();
    _erase->completed.addListener(on(this, [this] { playerDeletionCompleted.dispatch(); }));
    _erase->failed.addListener(on(this, [this] { playerDeletionFailed.dispatch(); }));
    _erase->deleteUserAccount();
}

// Does nothing while no row id is known.
void AccountDeletionManager::updateRow(const Value& flags) const {
    if (const std::string row = localData().parseObjectId; !row.empty())
        ParseDB::updateAccountDeletionRequest(flags, row, {});
}

}  // namespace game
