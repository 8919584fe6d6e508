#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// A starter pack or a special offer at the top of the diamond shop: a wide card from 0 0. The shop buys it,
/// and takes it away when its time is over.
class StarterPackShopItem : public QuickView {
public:
    explicit StarterPackShopItem(IAPData offer) : _data(std::move(offer)) {}

    const std::string& product() const { return _data.product; }

    EventSender<> buyEvent{this}, timerEndedEvent{this};

private:
    void build() override;
    void createCountdown();

    IAPData _data;
};

}  // namespace game
