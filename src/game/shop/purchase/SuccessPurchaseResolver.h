#pragma once
#include "game/app/Framework.h"
#include "game/shop/purchase/IAPLogger.h"
#include "game/shop/purchase/IFirstPurchaseHandler.h"
#include "platform/Business.h"

namespace game {

/// Hears the store's answers, and gives the player what was bought: exactly once, whenever the game is ended.
class SuccessPurchaseResolver : public Object {
public:
    static SuccessPurchaseResolver* getInstance() { return singleton<SuccessPurchaseResolver>(); }
    /// Listens to the store from now on. Until then that keeps its purchases.
    static void initStore();

    /// The goods are there, the price is booked, and the logs know. Windows close, and counters show it.
    EventSender<CompletedPurchase> completed{this};

    /// For an event that has its own show to finish before the player is thanked. A purchase that doesn't
    /// come about resets both.
    void setFirstPurchaseHandler(IFirstPurchaseHandler* handler) { _firstPurchaseHandler = handler; }
    void setPendingFirstPurchaseHandler(IFirstPurchaseHandler* handler) { _pendingHandler = handler; }
    void handlePendingFirstPurchaseHandler();
    /// Thanks him at once, or as such an event wants it.
    void handleFirstPurchase();

    static double getTimeSinceLastPurchaseMin();

private:
    void onPurchased(const platform::Purchase& receipt);
    void onFailed(Object* store, const std::string& product);
    void onCancelled(Object* store, const std::string& product);
    void giveAgain(Object*, const std::string& product);
    void giveUp(const std::string& product);

    void itemPurchased(const platform::Purchase& receipt);

    Ref<IFirstPurchaseHandler> _firstPurchaseHandler = make<ShowAdsRemovedPurchaseHandler>();
    Ref<IFirstPurchaseHandler> _pendingHandler;
};

}  // namespace game
