#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/shop/products/IAPItemData.h"
#include "platform/Business.h"

namespace game {

/// What the player has asked the store for.
struct PurchaseRequest {
    std::string product, location;
    std::optional<IAPItemData> contents;  // as they were shown
    double time = 0;

    static constexpr auto fields = record<&PurchaseRequest::product, &PurchaseRequest::location,
                                          &PurchaseRequest::contents, &PurchaseRequest::time>();
};

/// The saved notes by which a purchase is neither lost nor doubled, however late or often the store tells of
/// it: what was promised, and what was given already.
class PurchaseLedger : public SavedSlice<PurchaseLedger> {
public:
    PurchaseLedger()
        : SavedSlice({field<&PurchaseLedger::_purchaseRequests>(),
                      field<&PurchaseLedger::_grantedTransactions>()}) {}
    static PurchaseLedger* getInstance() { return singleton<PurchaseLedger>(); }

    /// In place of an earlier one for that product.
    void open(PurchaseRequest request);
    const PurchaseRequest* requestFor(std::string_view product) const;
    void close(std::string_view product);

    /// It closes the request, too.
    void noteGranted(const platform::Purchase& purchase);
    bool wasGranted(const platform::Purchase& purchase) const;

private:
    std::vector<PurchaseRequest> _purchaseRequests;
    std::vector<std::string> _grantedTransactions;  // the last ones, oldest first
};

}  // namespace game
