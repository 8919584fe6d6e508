#pragma once
#include <limits>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// What lies behind a block.
struct ExpeditionGift {
    int level = 0;  // the block's number
    GiftData giftData;

    static constexpr auto fields = record<&ExpeditionGift::level, &ExpeditionGift::giftData>();
};

struct ExpeditionLocationRewardConfig {
    std::vector<GiftData> rewards = {};

    static constexpr auto fields = record<&ExpeditionLocationRewardConfig::rewards>();
};

/// A house under the ice.
struct ExpeditionDestinationConfig {
    int id = -1;
    bool repeat = false;                    // after the house in its place of the queue there may be another
    std::string name = {}, levelPack = {};  // by its name the game finds its pictures and texts
    std::vector<ExpeditionGift> treasures = {};
    std::vector<double> complexityMap = {};  // how hard each block is, beginning with the door
    ExpeditionLocationRewardConfig locationRewardConfig = {};  // in the golden acorn, for all rooms

    std::vector<GiftData> giftsBehind(int block) const;

    using Self = ExpeditionDestinationConfig;
    static constexpr auto fields =
        record<&Self::id, &Self::repeat, &Self::name, &Self::levelPack, &Self::treasures,
               &Self::complexityMap, &Self::locationRewardConfig>();
};

/// One set of houses, and the order in which a player gets them.
struct ExpeditionExternalVersionData {
    int version = 0;
    std::vector<ExpeditionDestinationConfig> destinations = {};
    std::vector<int> idQueue = {};

    using Self = ExpeditionExternalVersionData;
    static constexpr auto fields = record<&Self::version, &Self::destinations, &Self::idQueue>();
};

struct ExpeditionTimeObject {
    int duration = 0, delay = 0;  // hours: of a run, and from its end to the next one

    static constexpr auto fields = record<&ExpeditionTimeObject::duration, &ExpeditionTimeObject::delay>();
};

/// All that the studio sets for the expedition. The device keeps it, under these names.
struct ExpeditionExternalConfig {
    static constexpr std::string_view NAME = "expedition";
    static constexpr int NEVER = std::numeric_limits<int>::max();

    bool enabled = false;
    std::string name = {};
    int availableFromLevel = NEVER;
    double attemptsRestore = 0;  // hours until a life comes back
    ExpeditionTimeObject times = {};
    int minIos = NEVER, minAndroid = NEVER;
    std::vector<int> notAllowedVersionsIos = {}, notAllowedVersionsAndroid = {};
    int version = 0;  // which of the sets is played
    std::vector<ExpeditionExternalVersionData> versionData = {};

    /// Throws when it makes no sense. One that is switched off needn't.
    static ExpeditionExternalConfig read(const Value& delivered);

    /// In force: it is switched on, and meant for this version of the game.
    bool isOn() const;
    /// On which the player stands when it opens, as he has won the one before.
    int openingLevel() const { return availableFromLevel + 1; }
    const std::vector<ExpeditionDestinationConfig>& houses() const { return set().destinations; }
    const std::vector<int>& queue() const { return set().idQueue; }
    const ExpeditionDestinationConfig* house(int id) const;

    using Self = ExpeditionExternalConfig;
    static constexpr auto fields =
        record<&Self::enabled, &Self::name, &Self::availableFromLevel, &Self::attemptsRestore, &Self::times,
               &Self::minIos, &Self::minAndroid, &Self::notAllowedVersionsIos,
               &Self::notAllowedVersionsAndroid, &Self::version, &Self::versionData>();

private:
    const ExpeditionExternalVersionData& set() const;
    std::string_view fault() const;
};

}  // namespace game
