#pragma once
#include "game/app/saves/SavedSlice.h"
#include "platform/Business.h"

namespace game {

/// What the player has asked the store for.
struct PurchaseRequest {
    std::string product, location = {};
    /// As they were shown: an IAPItemData, and in the same record what its event's card adds.
    Value contents = {};
    double time = 0;
    bool hasFailed = false;
    std::string run = {};  // of the program, in which it was asked for
    double failedAt = 0;   // by the true time; 0 until that is known

    static constexpr auto fields =
        record<&PurchaseRequest::product, &PurchaseRequest::location, &PurchaseRequest::contents,
               &PurchaseRequest::time, &PurchaseRequest::hasFailed, &PurchaseRequest::run,
               &PurchaseRequest::failedAt>();
};

/// The saved notes by which a purchase is neither lost nor doubled, however late or often the store tells of
/// it: what was promised, and what was given already.
class PurchaseLedger : public SavedSlice<PurchaseLedger> {
public:
    PurchaseLedger()
        : SavedSlice({field<&PurchaseLedger::_purchaseRequests>(),
                      field<&PurchaseLedger::_grantedTransactions>(),
                      field<&PurchaseLedger::_lastSafePurchase>()}) {}
    static PurchaseLedger* getInstance() { return singleton<PurchaseLedger>(); }

    /// In place of an earlier one for that product.
    void open(PurchaseRequest request);
    /// Also one that has failed in the last seven days: some stores tell later that it was paid for after
    /// all.
    const PurchaseRequest* requestFor(std::string_view product) const;
    void noteFailed(std::string_view product);
    /// The device's clock may have jumped, so the seven days begin when the server has told the time.
    void onTrueTime();

    /// It closes the request, too.
    void noteGranted(const platform::Purchase& purchase);
    bool wasGranted(const platform::Purchase& purchase) const;

    /// Calls when both copies of the save know that it was granted: either may be damaged one day.
    void whenSafe(const platform::Purchase& purchase, Callback<> call);

private:
    void close(std::string_view product);

    std::vector<PurchaseRequest> _purchaseRequests;
    std::vector<std::string> _grantedTransactions;  // the last ones, oldest first
    std::string _lastSafePurchase;
};

}  // namespace game
