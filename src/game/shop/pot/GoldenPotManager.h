#pragma once
#include <string_view>

namespace game {

/// The pot in which won levels save up diamonds. From 120 on it can be bought; a full one waits two days for
/// that, by the device's clock, and then begins anew.
class GoldenPotManager {
public:
    static constexpr int POT_FROM_LEVEL = 50, middleDiamonds = 120, maxDiamonds = 160;
    static constexpr int HOURS_TO_POT_RESET = 48;
    static constexpr int minDiscount = 16, maxDiscount = 37;  // in percent, at those two counts

    static constexpr std::string_view getPotIAPItemName() { return "kvl_golden_pot"; }
    static double getPotPrice();

    static bool isPotFull();
    static bool isPotAvailableForBuy();
    /// Milliseconds; of a full pot.
    static double timeToPotExpired();
    static bool isPotExpiredTimerAvailable() { return isPotFull() && timeToPotExpired() > 0; }

    /// What a level is worth, as far as there is room for it.
    struct Win {
        int movesLeft = 0;
        bool isHard = false, isLesson = false;
    };
    static int drawAmount(const Win& win);
    static void addDiamonds(int amount);

    /// Whoever is about to show the pot calls these two.
    static void checkMaxDiamondsCount();
    /// Not while the player is paying for it.
    static void clearPotIfTimerIsExpired();
    static void clearDiamonds();

    /// Its diamonds are in the wallet. The caller saves. A pot that was paid for days ago may not be the one
    /// that fills now.
    static void onPotPurchased(bool isCurrentPot);
    /// With the id of the purchase's own row on the server, or "".
    static void logPotPurchase(std::string_view purchaseRecordId);
};

}  // namespace game
