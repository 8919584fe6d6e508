#pragma once
#include "core/Time.h"
#include "game/calendar/IEventsManager.h"
#include "game/play/sale/BoosterSaleData.h"
#include "game/wallet/BoosterKind.h"

namespace game {

/// Decides when a player who keeps losing is offered a booster that has run out, and on what terms. An offer
/// lasts for its level; only one that the saved state brings along is timed, and goes on across levels.
class BoosterSaleManager : public Object, public IEventsManager {
public:
    static BoosterSaleManager* getInstance() { return singleton<BoosterSaleManager>(); }

    // The booster that is to be offered now, or nothing.
    const BoosterKind* offerAtLevelStart();
    const BoosterKind* offerAfterTurn(int movesLeft) const;

    bool isTimed() const { return _localData.isStored(); }
    /// Of a timed offer.
    Span timeLeft() const;
    BoosterSaleTerms termsOf(const BoosterKind& kind) const;

    void saveOfferBought();
    /// Forgets a timed offer that was bought, or whose time is over.
    void resetOfferLocalData();

private:
    bool isReady() const override { return true; }
    void refreshEventData() override;
    bool isDueByCount(int movesLeft) const;
    bool isDueByTime(int movesLeft) const;

    BoosterSaleConfig _config;
    BoosterSaleLocalData _localData;
};

}  // namespace game
