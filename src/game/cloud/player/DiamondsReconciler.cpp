/*
 * Works out the wallet from the server's count, the journal of local changes and a saved note of
 * the last count sent. reconcile() first drops the journal entries that the server's count shows
 * to have arrived, then adds up the rest and notes the result before handing it back. A later
 * confirm() removes only as many entries as were noted, so changes made in the meantime stay in
 * the journal.
 */
#include "game/cloud/player/DiamondsReconciler.h"

#include <numeric>

#include "game/app/remote/RemoteNumbers.h"
#include "game/shop/DiamondsManager.h"

namespace game {

namespace {

int fitIntoWallet(int64_t count) {
    return static_cast<int>(std::clamp<int64_t>(count, 0, std::numeric_limits<int>::max()));
}

}  // namespace

std::optional<int> DiamondsReconciler::reconcile(const Value& player) {
    const std::optional<int> onServer = countIn(player["newDiamonds"], MOST_DIAMONDS);
    // Only the answer was lost.
    if (_sentDiamonds && _sentDiamonds->count == onServer) confirm();

    const int count = onServer && data().isNewDiamonds ? countOnTopOf(*onServer) : countByOlderRule(player);
    DiamondsManager::getInstance()->setDiamondCount(count);
    noteSent(count);
    // Entries such as 5 and -5 cancel out: there is nothing to write, and the journal can be
    // cleared at once.
    if (count != onServer) return count;
    confirm();
    return {};
}

void DiamondsReconciler::noteSent(int count) {
    _sentDiamonds = {count, static_cast<int>(data().diamondsTransactionStack.size())};
    data().write();
}

// A base of 100 with the entries 20 and -5 and no extra count gives 115. The sum runs in 64 bits
// and is cut to the range of int only at the end.
int DiamondsReconciler::countOnTopOf(int base) const {
    const std::vector<int>& journal = data().diamondsTransactionStack;
    return fitIntoWallet(
        std::accumulate(journal.begin(), journal.end(), int64_t{base} + data().extraDiamondCount));
}

/// Before there was a journal the higher count won. So it does where the record has no count to build on.
int DiamondsReconciler::countByOlderRule(const Value& player) const {
    const int64_t base = countIn(player["diamonds"], MOST_DIAMONDS).value_or(0);
    return std::max(data().diamondCount, fitIntoWallet(base + data().extraDiamondCount));
}

void DiamondsReconciler::confirm() {
    if (_sentDiamonds) settle(std::max(0, _sentDiamonds->entries));
}

void DiamondsReconciler::settle(size_t entries) {
    std::vector<int>& journal = data().diamondsTransactionStack;
    journal.erase(journal.begin(), journal.begin() + std::min(entries, journal.size()));
    data().extraDiamondCount = 0;
    data().isNewDiamonds = true;
    forget();
    data().write();
}

}  // namespace game
