#include "game/rewards/BoosterUtil.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GameMode.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/Bonus.h"

namespace game {

namespace {

constexpr int NORMAL_GAME_MODE = 0;

/// A booster of the board.
struct Booster {
    std::string_view name;
    int fromLevel;
    int (AppData::*count)() const;
    TextKey title, description;
};

constexpr Booster BOOSTERS[] = {
    {GamePlayConfig::BONUS_BOMB1, GamePlayConfig::BOMB_IAP_FROM_LEVEL, &AppData::bomb1Count, "bomb"_text,
     "area_boostershop_descr"_text},
    {GamePlayConfig::BONUS_BOMB2, GamePlayConfig::CROSS_BOMB_IAP_FROM_LEVEL, &AppData::bomb2Count,
     "cross_bomb"_text, "cross_boostershop_descr"_text},
    {GamePlayConfig::BONUS_BOMB3, GamePlayConfig::COLOR_BOMB_IAP_FROM_LEVEL, &AppData::bomb3Count,
     "color_bomb"_text, "color_boostershop_descr"_text},
    {GamePlayConfig::BONUS_MITTEN, GamePlayConfig::MITTEN_IAP_FROM_LEVEL, &AppData::mittenCount,
     "mitten"_text, "mitten_boostershop_descr"_text},
};

const Booster* find(std::string_view name) {
    const auto found = std::ranges::find(BOOSTERS, name, &Booster::name);
    return found == std::end(BOOSTERS) ? nullptr : found;
}

const AppData& data() { return *appData(); }
int countOf(const Booster& booster) { return (data().*booster.count)(); }

std::vector<std::string> boostersWith(auto&& condition) {
    std::vector<std::string> names;
    for (const Booster& booster : BOOSTERS)
        if (condition(booster)) names.emplace_back(booster.name);
    return names;
}

}  // namespace

bool BoosterUtil::isTimeBooster(const GiftData& data) {
    const auto* bonus = Bonus::find(data.bonusName);
    return bonus && bonus->isMinutes;
}

bool BoosterUtil::isCollectionBooster(const GiftData& data) {
    const auto* bonus = Bonus::find(data.bonusName);
    return bonus && bonus->family == Bonus::COLLECTION && bonus->canBeConfigured;
}

std::string BoosterUtil::convertBoosterNumberToType(int number) {
    const auto found = std::ranges::find(Bonus::all(), number, &Bonus::boosterId);
    return number == 0 || found == Bonus::all().end() ? "" : std::string(found->name);
}

int BoosterUtil::getBoosterGameEconomyType(std::string_view bonusName) {
    const auto* bonus = Bonus::find(bonusName);
    return bonus && bonusName != GamePlayConfig::BONUS_DIAMONDS ? bonus->economyType : 0;
}

int BoosterUtil::getBoosterPType(std::string_view boosterType) {
    return getBoosterGameEconomyType(find(boosterType) ? boosterType : GamePlayConfig::BONUS_MITTEN);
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
    return boostersWith([](const Booster& booster) { return GameMode::hasFromLevel(booster.fromLevel); });
}

std::vector<std::string> BoosterUtil::getAtLeastOneBoostersArray() {
    return boostersWith([](const Booster& booster) {
        return GameMode::hasFromLevel(booster.fromLevel) && countOf(booster) > 0;
    });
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
        if (const auto* bonus = Bonus::find(gift.bonusName); bonus && bonus->canBeConfigured)
            gifts.push_back(usableNow(gift));
    return gifts;
}

}  // namespace game
