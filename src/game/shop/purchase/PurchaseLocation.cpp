#include "game/shop/purchase/PurchaseLocation.h"

#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/board/GameLocation.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

struct SpecialPlace : Object {
    Lock shops;
    std::string location;
    Lock beforeLevel;
};

std::string locationInLevel() {
    const bool isOutOfMoves = loc()->outcome.isPreDefeated;
    if (GameMode::isTravelEvent()) return isOutOfMoves ? "preDefeat-Worlds" : "inLevel-Travel";
    const char* event = GameMode::isUpgradeEvent()      ? "-decoration"
                        : GameMode::isExpeditionEvent() ? "-expedition"
                                                        : "";
    return join(isOutOfMoves ? "preDefeat" : "inLevel", event);
}

std::string locationBetweenLevels() {
    const ScreenManager* screens = app()->screenManager;
    if (GameMode::isTravelEvent()) return "levelMap-Travel";
    if (GameMode::isExpeditionEvent() || screens->isOn(ScreenNames::EXPEDITION_EVENT))
        return "levelMap-expedition";
    if (GameMode::isUpgradeEvent() || screens->isOn(ScreenNames::BUILD_EVENT)) return "levelMap-decoration";
    if (!screens->isOn(ScreenNames::LEVEL_PACK)) return "";
    return singleton<SpecialPlace>()->beforeLevel.isHeld() ? "levelMapPreLevel" : "levelMap";
}

}  // namespace

std::string getIAPLocation(std::string_view productId) {
    if (Product::is(productId, Product::STORY_SALE)) return "ss_dialog";
    if (app()->isIAPPromoActive) return "IAPPromo";
    if (Product::is(productId, Product::SEASON_PASS)) return "SeasonPass_GoldKey?\?\?";
    if (const auto* place = singleton<SpecialPlace>(); place->shops.isHeld()) return place->location;
    if (loc()) return locationInLevel();
    if (Product::is(productId, Product::BUILD_EXTENSION)) return "paidContinution-decoration";
    return locationBetweenLevels();
}

Hold logPurchasesBeforeLevel() { return singleton<SpecialPlace>()->beforeLevel.hold(); }

Hold logPurchasesAt(std::string_view location) {
    singleton<SpecialPlace>()->location = location;
    return singleton<SpecialPlace>()->shops.hold();
}

}  // namespace game
