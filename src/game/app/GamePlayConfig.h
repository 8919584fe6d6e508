#pragma once
#include <string_view>
#include <vector>

#include "core/Xml.h"
#include "game/app/Framework.h"
#include "game/kit/texts/LanguageData.h"

namespace game {

/// Numbers and names that the rules of the game share.
class GamePlayConfig : public Object {
public:
    // What can be won, bought and given, as every record of it says.
    static constexpr std::string_view BONUS_BOMB1 = "bomb1";  // area bomb
    static constexpr std::string_view BONUS_BOMB2 = "bomb2";  // cross bomb
    static constexpr std::string_view BONUS_BOMB3 = "bomb3";  // colour bomb
    static constexpr std::string_view BONUS_MITTEN = "mitten";
    static constexpr std::string_view BONUS_DIAMONDS = "diamonds";
    static constexpr std::string_view BONUS_CANDY = "candyIcon";
    // Boosters that one takes into a level: so many, or as many as one likes for so many minutes.
    static constexpr std::string_view BONUS_HORIZONTAL = "horizontal",
                                      BONUS_HORIZONTAL_TIME = "horizontal_time";
    static constexpr std::string_view BONUS_VERTICAL = "vertical", BONUS_VERTICAL_TIME = "vertical_time";
    static constexpr std::string_view BONUS_MOVES = "moves", BONUS_MOVES_TIME = "moves_time";
    // Of events
    static constexpr std::string_view BONUS_WOOD_TICKET = "wood_ticket",
                                      BONUS_SILVER_TICKET = "silver_ticket",
                                      BONUS_GOLD_TICKET = "gold_ticket";
    static constexpr std::string_view BONUS_SEASON_PASS_COINS = "season_pass_coins";
    static constexpr std::string_view COLLECTION_ITEM = "collection_item",
                                      COLLECTION_UNIQ_ITEM = "collection_uniq",
                                      COLLECTION_TUTORIAL_ITEM = "collection_tutorial_item";
    static constexpr std::string_view AVATAR = "avatar";
    static constexpr std::string_view BUILD_UNLIMITED_LIFE = "heart_unlimited_all";

    static constexpr std::string_view BOOSTERS[] = {BONUS_BOMB1, BONUS_BOMB2, BONUS_BOMB3, BONUS_MITTEN};
    static constexpr std::string_view TIME_BOOSTERS[] = {BONUS_HORIZONTAL, BONUS_HORIZONTAL_TIME,
                                                         BONUS_VERTICAL,   BONUS_VERTICAL_TIME,
                                                         BONUS_MOVES,      BONUS_MOVES_TIME};

    // Points. A match of n pieces is worth n * n * TILE_SCORE, one that came by itself n * (n - 2) *
    // EXTRA_NOT_MANUALLY_SCORE more.
    static constexpr int TILE_SCORE = 5, EXTRA_NOT_MANUALLY_SCORE = 10;
    static constexpr int BOMB1_SCORE = 150, BOMB2_SCORE = 200, BOMB3_SCORE = 300;
    static constexpr int TILE_WITH_BOMB1_SCORE = 5, TILE_WITH_BOMB2_SCORE = 10, TILE_WITH_BOMB3_SCORE = 15;

    // The level from which something is there
    static constexpr int MOVES_TO_BOMBS_FROM_LEVEL = 4;
    static constexpr int FB_PANELS_FROM_LEVEL = 5;
    static constexpr int PUSH_NOTIF_FROM_LEVEL = 7;
    static constexpr int EXIT_TO_LEVEL_MAP_AFTER_LEVEL = 7;
    static constexpr int BOMB_IAP_FROM_LEVEL = 7, CROSS_BOMB_IAP_FROM_LEVEL = 8,
                         COLOR_BOMB_IAP_FROM_LEVEL = 11, MITTEN_IAP_FROM_LEVEL = 13;
    static constexpr int FULLSCREEN_AD_FROM_LEVEL = 10, REWARD_ADS_FROM_LEVEL = 10;
    static constexpr int HARD_MODE_FROM_LEVEL = 32;
    static constexpr int COLLECTIBLES_FROM_LEVEL = 40;

    // Amounts
    static constexpr int FB_BONUS_COUNT = 18;  // diamonds
    static constexpr int DIAMONDS_FOR_REWARDED_ADS = 1;
    static constexpr int ADS_PER_NO_AD_DIALOG = 50;
    static constexpr int DEFAULT_RV_ATTEMPTS_LEVEL_MAP = 2, DEFAULT_RV_ATTEMPTS_PRE_DEFEAT = 10;  // a day
    static constexpr int LOSES_COUNT_FOR_SALE = 4;
    static constexpr int DAYS_NO_BOOSTERS_PURCH = 3;
    static constexpr int MOVES_LEFT_BOOSTER_SALE = 2, MOVES_LEFT_BOOSTER_ANIM = 4, MOVES_LEFT_INFO_COUNT = 5;
    static constexpr int PUSH_NOTIF_FREQUENCY = 5;  // days
    static constexpr int MIN_DAY_COUNT_IN_TIMER = 1;
    static constexpr int MATCH_COUNT_FOR_HOHO_SOUND = 3;
    static constexpr int COLLECTION_MAX_SCREEN_REWARD = 6;  // for the collection

    // The sale of boosters within a level, in the order of BOOSTERS
    static constexpr int BOOSTER_SALE[] = {30, 30, 30, 30};  // percent off
    static constexpr int BOOSTER_SALE_COUNT[] = {3, 3, 3, 3};
    static constexpr int BOOSTER_SALE_PRICE[] = {7, 14, 14, 6};  // diamonds

    /// Where the server's address ends. That and all else that differs from build to build is in `Config`.
    static constexpr std::string_view PARSE_PATH = "/parse/";
    /// Leads the friends of a player who shares the game to the store.
    static std::string FACEBOOK_POST_URL();

    /// The place of the counters at the top.
    static constexpr double COUNTERS_Y_POS = 40;

    /// Installs the texts. A new player gets the device's language.
    static void initLanguage(bool isFirstLaunch = false);
    /// English where the game doesn't speak it.
    static int getDeviceLanguage();
    static std::vector<LanguageData> parseLangXML(const XmlElement& xml);
};

}  // namespace game
