#include "game/shop/purchase/PurchaseLedger.h"

#include "game/app/Application.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr size_t TRANSACTIONS_KEPT = 100;
constexpr double PROMISE_AFTER_FAILURE = 7 * TimeUtils::DAY;

}  // namespace

void PurchaseLedger::open(PurchaseRequest request) {
    close(request.product);
    _purchaseRequests.push_back(std::move(request));
}

const PurchaseRequest* PurchaseLedger::requestFor(std::string_view product) const {
    const auto found = std::ranges::find(_purchaseRequests, product, &PurchaseRequest::product);
    if (found == _purchaseRequests.end()) return nullptr;
    const OnlineTimeManager* clock = app()->onlineTimeManager;
    const bool isOld = found->failedAt > 0 && clock->isOnlineTimeReceived() &&
                       clock->getTimeNow() - found->failedAt > PROMISE_AFTER_FAILURE;
    return isOld ? nullptr : &*found;
}

void PurchaseLedger::noteFailed(std::string_view product) {
    for (PurchaseRequest& request : _purchaseRequests)
        if (request.product == product) request.hasFailed = true;
    onTrueTime();
    data().write();
}

void PurchaseLedger::onTrueTime() {
    const OnlineTimeManager* clock = app()->onlineTimeManager;
    if (!clock->isOnlineTimeReceived()) return;
    for (PurchaseRequest& request : _purchaseRequests) {
        if (!request.hasFailed || request.failedAt > 0) continue;
        request.failedAt = clock->getTimeNow();
        data().write();
    }
}

void PurchaseLedger::close(std::string_view product) {
    std::erase_if(_purchaseRequests,
                  [&](const PurchaseRequest& request) { return request.product == product; });
    data().write();
}

void PurchaseLedger::noteGranted(const platform::Purchase& purchase) {
    if (_grantedTransactions.size() >= TRANSACTIONS_KEPT)
        _grantedTransactions.erase(_grantedTransactions.begin());
    _grantedTransactions.push_back(purchase.transaction);
    close(purchase.product);
}

bool PurchaseLedger::wasGranted(const platform::Purchase& purchase) const {
    return std::ranges::count(_grantedTransactions, purchase.transaction) > 0;
}

/// The second save needs something new to say.
void PurchaseLedger::whenSafe(const platform::Purchase& purchase, Callback<> call) {
    data().write(on(this, [this, call, transaction = purchase.transaction] {
        _lastSafePurchase = transaction;
        data().write(call);
    }));
}

}  // namespace game
