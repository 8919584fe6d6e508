#pragma once
#include <optional>
#include <string_view>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// What has happened to something, in the server's rows of the game's economy.
struct ActionGE {
    enum { Spent = 1, Bought = 2, Got = 3 };
};

/// What it has happened to. To a prefix the number of a gift or a chest is added.
struct ItemTypeGE {
    // clang-format off
    enum {
        Diamonds = 1, Bomb1, Cross, Color, Mitten, Candy, Key,
        RemoveADS = 9,
        TravelEventChest = 10,
        BuildEventPrefix = 20, LevelUpPrefix = 30, CardEventPrefix = 50, CandyTradePrefix = 60,
        ExpeditionChest = 41, ExpeditionLifeUnlim, ExpeditionFinalChest,
        Pack2_StorySale_NOT_Paid = 102, Pack3_StorySale_NOT_Paid,
        Pack2_StorySale_Paid = 105, Pack3_StorySale_Paid,
        WelcomeBack_Prize_1 = 151, WelcomeBack_Prize_2, WelcomeBack_Prize_3, WelcomeBack_Prize_4, WelcomeBack_Prize_5,
        EndlessOffer_Lightning = 160, EndlessOffer_1, EndlessOffer_2, EndlessOffer_3, EndlessOffer_4,
        Time_Booster_Moves = 501, Time_Booster_Horizontal, Time_Booster_Vertical,
        Time_Booster_Moves_Unlimited = 511, Time_Booster_Horizontal_Unlimited, Time_Booster_Vertical_Unlimited,
        Wood_Ticket = 556, Silver_Ticket, Golden_Ticked,
        Build_Event_Extension = 601,
        Season_Pass_Gold_Key = 611,
        COLLECTION_TUTORIAL = 90, COLLECTION_ITEM = 900, COLLECTION_CROWN, COLLECTION_TOTAL_REWARD = 921,
    };
    // clang-format on
};

/// Something was spent, bought or got.
struct EconomyRow {
    int action = 0, itemType = 0, itemAmount = 0;
    std::string_view location;
    std::optional<int> itemPType = {}, itemPAmount = {};  // what it was spent on
    std::optional<int> stage = {};                        // of the season pass or the endless offer
};

/// Tells the server of every movement of currencies and goods.
class GameEconomyUtil : public Object {
public:
    /// Gives what the server is told.
    static Value log(const EconomyRow& row);

    /// Of the last row: the collection tells by it where an item has come from.
    static int lastItemType() { return singleton<GameEconomyUtil>()->_lastItemType; }
    static void setLastItemType(int type) { singleton<GameEconomyUtil>()->_lastItemType = type; }

private:
    int _lastItemType = 0;
};

}  // namespace game
