#include "game/rewards/BoosterUtil.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/build/DecorEventDataProvider.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/kit/texts/Language.h"

namespace game {

namespace {

using Bonus = GamePlayConfig;

constexpr int NORMAL_GAME_MODE = 0;

/// A booster of the board.
struct Booster {
    std::string_view name;
    int fromLevel;
    int (AppData::*count)() const;
    TextKey title, description;
};

constexpr Booster BOOSTERS[] = {
    {Bonus::BONUS_BOMB1, Bonus::BOMB_IAP_FROM_LEVEL, &AppData::bomb1Count, "bomb", "area_boostershop_descr"},
    {Bonus::BONUS_BOMB2, Bonus::CROSS_BOMB_IAP_FROM_LEVEL, &AppData::bomb2Count, "cross_bomb",
     "cross_boostershop_descr"},
    {Bonus::BONUS_BOMB3, Bonus::COLOR_BOMB_IAP_FROM_LEVEL, &AppData::bomb3Count, "color_bomb",
     "color_boostershop_descr"},
    {Bonus::BONUS_MITTEN, Bonus::MITTEN_IAP_FROM_LEVEL, &AppData::mittenCount, "mitten",
     "mitten_boostershop_descr"},
};

const Booster* find(std::string_view name) {
    const auto found = std::ranges::find(BOOSTERS, name, &Booster::name);
    return found == std::end(BOOSTERS) ? nullptr : found;
}

struct Number {
    std::string_view name;
    int number;
};

constexpr Number BOOSTER_NUMBERS[] = {
    {Bonus::BONUS_BOMB1, 1},      {Bonus::BONUS_BOMB2, 2},   {Bonus::BONUS_BOMB3, 3},
    {Bonus::BONUS_MITTEN, 4},     {Bonus::BONUS_MOVES, 501}, {Bonus::BONUS_HORIZONTAL, 502},
    {Bonus::BONUS_VERTICAL, 503},
};

constexpr Number ECONOMY_TYPES[] = {
    {Bonus::BONUS_BOMB1, 2},
    {Bonus::BONUS_BOMB2, 3},
    {Bonus::BONUS_BOMB3, 4},
    {Bonus::BONUS_MITTEN, 5},
    {Bonus::BONUS_CANDY, 6},
    {Bonus::BUILD_UNLIMITED_LIFE, 20},
    {Bonus::BONUS_MOVES, 501},
    {Bonus::BONUS_HORIZONTAL, 502},
    {Bonus::BONUS_VERTICAL, 503},
    {Bonus::BONUS_MOVES_TIME, 511},
    {Bonus::BONUS_HORIZONTAL_TIME, 512},
    {Bonus::BONUS_VERTICAL_TIME, 513},
    {Bonus::BONUS_WOOD_TICKET, 556},
    {Bonus::BONUS_SILVER_TICKET, 557},
    {Bonus::BONUS_GOLD_TICKET, 558},
    {Bonus::COLLECTION_ITEM, 900},
    {Bonus::COLLECTION_UNIQ_ITEM, 900},
    {Bonus::COLLECTION_TUTORIAL_ITEM, 900},
};

constexpr std::string_view UNLIMITED = "unlimited";

constexpr std::string_view AVAILABLE_BOOSTERS[] = {
    Bonus::BONUS_BOMB1,
    Bonus::BONUS_BOMB2,
    Bonus::BONUS_BOMB3,
    Bonus::BONUS_MITTEN,
    Bonus::BONUS_DIAMONDS,
    Bonus::BONUS_CANDY,
    Bonus::BONUS_HORIZONTAL,
    Bonus::BONUS_HORIZONTAL_TIME,
    Bonus::BONUS_VERTICAL,
    Bonus::BONUS_VERTICAL_TIME,
    Bonus::BONUS_MOVES,
    Bonus::BONUS_MOVES_TIME,
    Bonus::BONUS_WOOD_TICKET,
    Bonus::BONUS_SILVER_TICKET,
    Bonus::BONUS_GOLD_TICKET,
    Bonus::BONUS_SEASON_PASS_COINS,
    Bonus::AVATAR,
    Bonus::BUILD_UNLIMITED_LIFE,
    UNLIMITED,
    Bonus::COLLECTION_ITEM,
    Bonus::COLLECTION_UNIQ_ITEM,
};

bool isOneOf(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, name) != names.end();
}

const AppData& data() { return *appData(); }
int countOf(const Booster& booster) { return (data().*booster.count)(); }

std::vector<std::string> boostersWith(auto&& condition) {
    std::vector<std::string> names;
    for (const Booster& booster : BOOSTERS)
        if (condition(booster)) names.emplace_back(booster.name);
    return names;
}

/// Nobody gets what can't be used now.
GiftData replaceUnusable(const GiftData& gift) {
    if (BoosterUtil::isCollectionBooster(gift) && !CollectionFeatureManager::getInstance()->canGiveItems())
        return {std::string(Bonus::BONUS_CANDY), gift.count};
    if (gift.bonusName == Bonus::BUILD_UNLIMITED_LIFE &&
        !DecorEventDataProvider::getInstance()->canUseLives())
        return {std::string(Bonus::BONUS_MOVES_TIME), gift.count};
    return gift;
}

}  // namespace

bool BoosterUtil::isTimeBooster(const GiftData& data) {
    return isOneOf(data.bonusName, {Bonus::BONUS_MOVES_TIME, Bonus::BONUS_VERTICAL_TIME,
                                    Bonus::BONUS_HORIZONTAL_TIME, Bonus::BUILD_UNLIMITED_LIFE, UNLIMITED});
}

bool BoosterUtil::isCollectionBooster(const GiftData& data) {
    return isOneOf(data.bonusName, {Bonus::COLLECTION_ITEM, Bonus::COLLECTION_UNIQ_ITEM});
}

std::string BoosterUtil::convertBoosterNumberToType(int number) {
    const auto found = std::ranges::find(BOOSTER_NUMBERS, number, &Number::number);
    return found == std::end(BOOSTER_NUMBERS) ? "" : std::string(found->name);
}

int BoosterUtil::getBoosterGameEconomyType(std::string_view bonusName) {
    const auto found = std::ranges::find(ECONOMY_TYPES, bonusName, &Number::name);
    return found == std::end(ECONOMY_TYPES) ? 0 : found->number;
}

int BoosterUtil::getBoosterPType(std::string_view boosterType) {
    return getBoosterGameEconomyType(find(boosterType) ? boosterType : Bonus::BONUS_MITTEN);
}

std::string BoosterUtil::getBoosterName(std::string_view boosterType) {
    const Booster* booster = find(boosterType);
    return getText(booster ? booster->title : BOOSTERS[0].title);
}

std::string BoosterUtil::getDescriptionText(std::string_view boosterType) {
    const Booster* booster = find(boosterType);
    return booster ? getText(booster->description) : "";
}

std::vector<std::string> BoosterUtil::getAvailableBoostersArray() {
    return boostersWith([](const Booster& booster) { return data().levelNum >= booster.fromLevel; });
}

std::vector<std::string> BoosterUtil::getAtLeastOneBoostersArray() {
    return boostersWith(
        [](const Booster& booster) { return data().levelNum >= booster.fromLevel && countOf(booster) > 0; });
}

std::vector<std::string> BoosterUtil::getZeroBoostersArray(int gameMode) {
    return boostersWith([gameMode](const Booster& booster) {
        const bool isMet = data().maxDoneLevel() >= booster.fromLevel &&
                           (gameMode != NORMAL_GAME_MODE || data().levelNum >= booster.fromLevel);
        return isMet && countOf(booster) == 0;
    });
}

std::vector<GiftData> BoosterUtil::filterGiftBoostersByAvailableList(const std::vector<GiftData>& data) {
    std::vector<GiftData> gifts;
    for (const GiftData& gift : data)
        if (std::ranges::find(AVAILABLE_BOOSTERS, gift.bonusName) != std::end(AVAILABLE_BOOSTERS))
            gifts.push_back(replaceUnusable(gift));
    return gifts;
}

}  // namespace game
