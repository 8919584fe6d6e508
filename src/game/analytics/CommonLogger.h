#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "core/Value.h"
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// The analytics events that all features share. Each goes to the attribution service and to the analytics
/// service, and nothing comes back. Lists of gifts are told by `grant` and `logGifts`.
class CommonLogger {
public:
    static constexpr std::string_view Ad_Format_Rewarded = "rewarded_ad",
                                      Ad_Format_Interstitial = "interstitial";
    static constexpr std::string_view Promotion_Action_Displayed = "displayed",
                                      Promotion_Action_Purchased = "purchased";
    static constexpr std::string_view Currency_Diamonds = "diamonds", Currency_Candy = "candy",
                                      Collection_Crown = "crown", EndlessOffer_Lightning = "bolts";

    // The player
    static void logLogin();              // once in a run
    static void logPlayerCreatedOpen();  // once for an install
    static void logFbConnect();
    static void logTutorial(int step);
    static void logABTest(std::string_view name, std::string_view group);

    // Levels
    static void logLevelStart();
    static void logLevelUp(const Value& winData, int starsCount);
    static void logLevelFailed(const Value& failData);

    // What is earned and spent. Locations stand in AppsFlyerLocation, boosters go by their names as bonuses.
    static void logCurrencyEarned(std::string_view currency, std::string_view location, int amount);
    static void logCurrencySpend(std::string_view currency, std::string_view location, int amount);
    static void logBoosterEarned(std::string_view booster, std::string_view location, int amount);
    static void logBoosterUsed(std::string_view booster, bool isMusicBox = false);
    /// The kinds of pieces that the streak puts on the board.
    static void parseAndLogStreakBoosters(std::span<const int> boosters);
    /// So many of the items that the collection has just dropped.
    static void logCollectionItemEarned(std::string_view location, int amount);

    // Adverts and offers
    static void logAdView(std::string_view format, std::string_view placement);
    static void logPromotion(std::string_view action, std::string_view id);
    static void logSpecialOfferShown(std::string_view productId, const Value& trigger, Date startDate,
                                     Date endDate);
    /// The JSON that goes to the store with a purchase: the player as they will be afterwards. Not all that
    /// is sold has contents.
    static std::string getPurchaseLogData(const std::optional<std::vector<GiftData>>& contents);

    // Live events
    static void logFortuneWheel();
    static void logMysteryChest(std::string_view action);
    /// The first place is 0.
    static void logCompetitionEvent(int score, int rank, int league);

    // Reminders
    static void logNotification(int id);                     // it was tapped
    static void logSentNotification(int id, Date pushTime);  // its time has come

    // Among the default parameters
    static std::vector<std::string> activeEvents();
    static int daysFromInstall();
    static std::string_view environment();
};

}  // namespace game
