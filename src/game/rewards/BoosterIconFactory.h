#pragma once
#include "game/app/Framework.h"
#include "game/rewards/GiftBoosterData.h"

namespace game {

/// Turns a gift into its picture and its number, for all that show prizes.
class BoosterIconFactory {
public:
    BoosterIconFactory() = delete;

    /// At 0 0, in its own size. Nothing for what has no picture, or none that is loaded.
    static Node* createBoosterIcon(std::string_view bonusName, int count = 1);
    /// The same, and avatars too.
    static Node* createIcon(const GiftBoosterData& item);
    /// "3", or "30 m" of what lasts for a time.
    static std::string formatPrizeCounterString(const GiftData& gift);
};

}  // namespace game
