/*
 * Keeps the fixed location names as constants and offers functions for names that depend on the
 * state of the game. The functions store nothing and read the mode, the level and the screen at
 * the moment of the call, so a name has to be asked for before these change. Those that start with
 * "define" share inLevel(), which puts the mode's name in front of the place.
 */
#pragma once
#include <string>

#include "game/app/Framework.h"

namespace game {

/// Where something is earned or spent, as the logs name it. An event's levels have names of their own: the
/// event's, and the place's behind it, as in "travel_boosterShop".
class AppsFlyerLocation {
public:
    using Name = const std::string_view;
    static constexpr Name InLevel = "inLevel", InLevel_PreDefeat = "inLevel_predefeat";
    static constexpr Name LevelMap = "levelMap", LevelMap_FbLogin = "levelMap_fbLogin",
                          LevelMap_FbInvite = "levelMap_fbInvite", LevelMap_Push = "levelMap_push",
                          LevelMap_Purchase = "levelMap_purchase";
    // The event names here begin with the same words that modeNames() gives to the events' levels,
    // so a change to one needs the other.
    static constexpr Name Decoration = "decoration", Decoration_Lives = "decoration_lives",
                          Decoration_SpeedUp = "decoration_speedUp", Decoration_Prize = "decoration_prize";
    static constexpr Name Expedition_Lives = "expedition_lives", Expedition_Prize = "expedition_prize";
    static constexpr Name Travel_Lives = "travel_lives", Travel_Prize = "travel_prize";
    static constexpr Name Candy_Prize = "candy_prize", Competition_Prize = "competition_prize",
                          FortuneWheel_Prize = "fortuneWheel_prize", LevelUp_Prize = "levelUp_prize";
    // The text is what gets logged, and it needn't follow the constant's name, as "bonus_bank"
    // shows.
    static constexpr Name SeasonPass_Prize = "seasonPass_prize", SeasonPass_BonusBank = "bonus_bank";
    static constexpr Name Collection_Chest = "collection_chest", Collection_Welcome = "collection_welcome",
                          Collection_Set = "collection_set",
                          Collection_Total_Reward = "collection_grand_reward";
    static constexpr Name StorySale = "story_sale", WelcomeBack = "welcome_back",
                          EndlessOffer = "endless_offer";

    // In a campaign level, or with none loaded, this gives "inLevel_boosterShop".
    static std::string defineBoosterShopLocation() { return inLevel("boosterShop"); }
    static std::string defineBoosterSaleLocation() { return inLevel("boosterSale"); }
    static std::string definePreLevelBoosterShopLocation() { return inLevel("preLevelBoosterShop"); }
    static std::string definePreDefeatLocation() { return inLevel("predefeat"); }
    static std::string locationByRewardedAdsPlacement(std::string_view adsLocation);
    static std::string locationForInAppPurcheses(bool isStorySale);

    // In the server's economy rows.
    static std::string boosterEconomyLocation();
    // With no level loaded this still gives the campaign's name, where boosterEconomyLocation()
    // may give an empty one.
    static std::string preDefeatEconomyLocation();

private:
    static std::string inLevel(std::string_view place);
};

}  // namespace game
