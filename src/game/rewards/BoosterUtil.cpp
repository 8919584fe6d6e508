/*
 * Answers questions about boosters by name or number from two tables: Bonus, which covers every
 * kind of gift, and BoosterKind, which covers the boosters that have texts and start levels here.
 * Nothing is stored between calls. Unknown input is never an error: depending on the method it
 * gives false, 0, an empty string or the values of a default booster.
 */
#include "game/rewards/BoosterUtil.h"

#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/Bonus.h"
#include "game/wallet/BoosterKind.h"

namespace game {

namespace {

constexpr int NORMAL_GAME_MODE = 0;

struct Words {
    TextKey title, description;
};

/// By the boosters' numbers.
constexpr Words WORDS[] = {{"bomb"_text, "area_boostershop_descr"_text},
                           {"cross_bomb"_text, "cross_boostershop_descr"_text},
                           {"color_bomb"_text, "color_boostershop_descr"_text},
                           {"mitten"_text, "mitten_boostershop_descr"_text}};

const Words* wordsFor(std::string_view boosterType) {
    const BoosterKind* kind = BoosterKind::find(boosterType);
    // Numbers count from 1, so booster 1 reads WORDS[0]. A new kind needs its row in WORDS at the
    // matching place, or this reads past the end.
    return kind ? &WORDS[kind->number - 1] : nullptr;
}

std::vector<std::string> boostersWith(auto&& condition) {
    std::vector<std::string> names;
    for (const BoosterKind& kind : BoosterKind::all())
        if (condition(kind)) names.emplace_back(kind.name);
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
    // Each call of all() spans the same static array, so an iterator from one can be compared with
    // the end of another.
    const auto found = std::ranges::find(Bonus::all(), number, &Bonus::boosterId);
    // Zero is refused even if a row matches, as it stands for no booster.
    return number == 0 || found == Bonus::all().end() ? "" : std::string(found->name);
}

int BoosterUtil::getBoosterGameEconomyType(std::string_view bonusName) {
    const auto* bonus = Bonus::find(bonusName);
    // Diamonds have a row, but are excluded by name and give 0, just as an unknown name does.
    return bonus && bonusName != GamePlayConfig::BONUS_DIAMONDS ? bonus->economyType : 0;
}

// A name that isn't among the kinds gets the mitten's number, not 0.
int BoosterUtil::getBoosterPType(std::string_view boosterType) {
    return getBoosterGameEconomyType(BoosterKind::find(boosterType) ? boosterType
                                                                    : GamePlayConfig::BONUS_MITTEN);
}

std::string BoosterUtil::getBoosterName(std::string_view boosterType) {
    const Words* words = wordsFor(boosterType);
    // An unknown type gets the first title, while getDescriptionText() returns an empty string for
    // it.
    return getText(words ? words->title : WORDS[0].title);
}

std::string BoosterUtil::getDescriptionText(std::string_view boosterType) {
    const Words* words = wordsFor(boosterType);
    return words ? getText(words->description) : "";
}

std::vector<std::string> BoosterUtil::getAvailableBoostersArray() {
    return boostersWith([](const BoosterKind& kind) { return kind.isUnlocked(); });
}

std::vector<std::string> BoosterUtil::getAtLeastOneBoostersArray() {
    return boostersWith([](const BoosterKind& kind) { return kind.isUnlocked() && kind.owned() > 0; });
}

std::vector<std::string> BoosterUtil::getZeroBoostersArray(int gameMode) {
    const AppData* data = appData();
    return boostersWith([=](const BoosterKind& kind) {
        // In the normal mode the current level counts as well as the furthest one. With a start
        // level of 10, 12 levels done and level 8 being played, the booster is left out there, but
        // listed in other modes if none is owned.
        const bool isMet = data->maxDoneLevel() >= kind.startLevel &&
                           (gameMode != NORMAL_GAME_MODE || data->levelNum >= kind.startLevel);
        return isMet && kind.owned() == 0;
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
