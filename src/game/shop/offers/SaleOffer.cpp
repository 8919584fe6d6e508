/*
 * Finds a sale in the remote settings that holds at this moment, and offers it in an alert of the
 * device. Windows counted from the first launch are looked through first, then the single deal
 * between two dates. Both kinds end in saleOf, which adds the store's price. A yes in the alert
 * leads on to the purchase.
 */
#include "game/shop/offers/SaleOffer.h"

#include <cmath>

#include "game/app/Framework.h"
#include "game/app/remote/RemoteNumbers.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/RemoteSettings.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/purchase/PurchaseManager.h"
#include "platform/Business.h"

namespace game {

namespace {

constexpr double BETWEEN_SALE_ALERTS = 3 * TimeUtils::HOUR;
// Used where a window names no repeat: the remainder by 10,000 days leaves the time since its
// start unchanged for some 27 years.
constexpr double NEVER_AGAIN = 10000;  // days

SaleOffer saleOf(const Value& window, double passed, double remaining) {
    const std::string product = window["product"].text();
    const platform::Price* price = IAPPriceData::inStore(product);
    return {product, window["text"].text(), price ? price->text : "", passed, remaining};
}

}  // namespace

std::optional<SaleOffer> SaleOffer::getPushSaleData() {
    if (QZMobileUtils::isPayingUser()) return {};
    const MobileData& data = MobileData::instance();
    const double day = (TimeUtils::now().milliseconds - data.firstlaunchtime) / TimeUtils::DAY;
    for (const Value& window : data.iappushdata.list()) {
        const double start = window["start"].real(), duration = window["duration"].real();
        // With start 2, duration 1 and repeat 7, day 9.5 gives the remainder of 7.5 by 7, so half
        // a day has passed and half remains. Before the start the remainder isn't positive and
        // would pass as running, hence the test of start below.
        const double passed = std::fmod(day - start, numberOr(window["repeat"], NEVER_AGAIN));
        if (start <= day && passed < duration)
            return saleOf(window, TimeUtils::daysToMinutes(passed),
                          TimeUtils::daysToMinutes(duration - passed));
    }
    return {};
}

std::optional<SaleOffer> SaleOffer::getIAPDealData() {
    const Value& window = MobileData::instance().iapsaledata;
    const double now = TimeUtils::now().milliseconds;
    const double passed = now - window["start"].date().milliseconds;
    const double remaining = window["end"].date().milliseconds - now;
    // A deal that says nothing about allusers is for everybody.
    const bool isForAll = !window.find("allusers") || window["allusers"].flag();
    if (!(passed > 0 && remaining > 0) || (!isForAll && QZMobileUtils::isPayingUser())) return {};
    return saleOf(window, TimeUtils::msToMinutes(passed), TimeUtils::msToMinutes(remaining));
}

std::optional<SaleOffer> SaleOffer::getIAPSaleData() {
    const auto pushed = getPushSaleData();
    return pushed ? pushed : getIAPDealData();
}

bool SaleOffer::tryToShowIAPSaleDialog() {
    const auto* shop = global<platform::Shop>();
    const auto sale = getIAPSaleData();
    MobileData& data = MobileData::instance();
    const double now = TimeUtils::now().milliseconds;
    if (!shop || !shop->canPay() || !sale || now - data.lastsale <= BETWEEN_SALE_ALERTS) return false;
    // Noted before the alert appears, so the three hours count from its showing, whatever the
    // answer.
    data.lastsale = now;
    data.save();
    const auto answered = [product = sale->product](int button) {
        if (button == 1) PurchaseManager::tryToPurchaseProduct(product, "sale_alert");
    };
    QZMobileUtils::showAlert(sale->text, "AWESOME DEAL!", "I want it!", "No thanks", always(answered));
    return true;
}

}  // namespace game
