#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Where diamonds are spent, as the logs name it: an event's levels have names of their own.
class AppsFlyerLocation {
public:
    static std::string defineBoosterShopLocation() { return inMode("boosterShop"); }
    static std::string defineBoosterSaleLocation() { return inMode("boosterSale"); }
    static std::string definePreLevelBoosterShopLocation() { return inMode("preLevelBoosterShop"); }
    static std::string definePreDefeatLocation() { return inMode("predefeat"); }

    // In the server's economy rows.
    static std::string boosterEconomyLocation();
    static std::string preDefeatEconomyLocation();

private:
    static std::string inMode(std::string_view place);
};

}  // namespace game
