#pragma once
#include <vector>

#include "game/cloud/server/Parse.h"

namespace game {

struct GiftData;

/// Where every feature writes to the server's logs. Nobody waits for any of it.
class CloudLog {
public:
    static void logVictory(const core::Value& data);
    static void logFailure(const core::Value& data);
    static void logGameEconomy(const core::Value& data);
    /// A row for each gift that was bought with so many of an item.
    static void logGameEconomySpentItemTypeToBuy(const std::vector<GiftData>& gifts, int count, int itemType,
                                                 std::string_view location, int levelNum);
    /// Also adds the purchase and its "price" to the player's record.
    static void logIAP(const core::Value& data, Parse::Success success = {}, Parse::Failure error = {});
    static void logFbConnect(std::string_view location);
    static void logFreeBonus(const core::Value& data);
    /// Also adds them to the player's record. Spent ones are below 0.
    static void logCollectibles(int count, int levelNum);
    static void logAdsRewards(const core::Value& data);
    static void logDecorationEvent(const core::Value& data);
    static void lofSpecialOfferShown(const core::Value& data);
    /// How far a new player has come.
    static void logInitStep(int step);

    /// Gives the row, or none when the studio doesn't want to hear of this type.
    static core::Value logDialogsShowing(std::string_view dialogName, std::string_view dialogType);
    static void logSentNotification(int notificationId, core::Date pushTime);

    /// Error reports that have waited for the network. What fails again waits on.
    static void sendLocalErrorsToParseServer();
    /// The same for decisions about privacy.
    static void sendLocalConsentsDecisionsToParseServer();
};

}  // namespace game
