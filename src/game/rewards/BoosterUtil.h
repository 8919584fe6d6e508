#pragma once
#include "game/app/saves/GiftData.h"

namespace game {

/// What the game knows of boosters and rewards by their names.
class BoosterUtil {
public:
    /// Whether its count is in minutes.
    static bool isTimeBooster(const GiftData& data);
    static bool isCollectionBooster(const GiftData& data);

    /// "bomb1" for 1; "" for a number without a booster.
    static std::string convertBoosterNumberToType(int number);
    /// The numbers in the logs of what was won, and of what was bought.
    static int getBoosterGameEconomyType(std::string_view bonusName);
    static int getBoosterPType(std::string_view boosterType);

    /// For the shop, in the player's language.
    static std::string getBoosterName(std::string_view boosterType);
    static std::string getDescriptionText(std::string_view boosterType);

    /// The boosters of the board that the level allows; those of them that the player has.
    static std::vector<std::string> getAvailableBoostersArray();
    static std::vector<std::string> getAtLeastOneBoostersArray();
    /// Those that have run out, and that the player may have met. Only the main levels ask for the current
    /// one.
    static std::vector<std::string> getZeroBoostersArray(int gameMode);

    /// Drops what can't be a reward, and gives something else for what belongs to an event that isn't
    /// running.
    static std::vector<GiftData> filterGiftBoostersByAvailableList(const std::vector<GiftData>& data);
};

}  // namespace game
