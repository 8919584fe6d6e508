#include "game/shop/purchase/SpecialOfferLogger.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/purchase/IAPLogger.h"

namespace game {

namespace {

std::optional<IAPData> packUnderWatch() {
    if (appData()->iapsCounter > 1 || app()->specialOffersManager->getSpecialOfferData()) return {};
    const std::optional<IAPData> pack = StarterPacksManager::currentPack();
    return pack && !StarterPacksManager::isFromGroupA(*pack) ? pack : std::nullopt;
}

}  // namespace

void SpecialOfferLogger::logOffersAction(std::string_view productId, std::string_view action,
                                         const IAPItemData& given) {
    const std::optional<IAPData> pack = packUnderWatch();
    const bool isShowing = action == SpecialOfferLoggerAction::DISPLAYED;
    if (!pack || (isShowing && (pack->isAnnounceShowedEver || pack->logDisplayed))) return;
    const double start = std::isnan(pack->startTime) ? 0 : pack->startTime;
    const double end = start + TimeUtils::minutesToMs(pack->duration), now = TimeUtils::now().milliseconds;
    if (now > end) return;

    Value row = isShowing ? Value::record() : IAPLogger::stockBefore(given);
    row["productId"] = productId;
    row["action"] = action;
    row["offerAvailable"] = pack->product;
    row["trigger"] = pack->triggerID;
    row["price"] = pack->price;
    row["time"] = now - start;
    app()->starterPacksManager->setStarterPackLogDisplayed();
    CloudLog::lofSpecialOfferShown(row);
    if (isShowing) CommonLogger::logSpecialOfferShown(productId, pack->triggerID, Date{start}, Date{end});
}

}  // namespace game
