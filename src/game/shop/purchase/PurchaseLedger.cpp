#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

constexpr size_t TRANSACTIONS_KEPT = 100;

}  // namespace

void PurchaseLedger::open(PurchaseRequest request) {
    close(request.product);
    _purchaseRequests.push_back(std::move(request));
}

const PurchaseRequest* PurchaseLedger::requestFor(std::string_view product) const {
    const auto found = std::ranges::find(_purchaseRequests, product, &PurchaseRequest::product);
    return found == _purchaseRequests.end() ? nullptr : &*found;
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

}  // namespace game
