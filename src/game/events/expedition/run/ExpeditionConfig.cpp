/*
 * Turns delivered data into a configuration and answers which houses and queue it holds. `read`
 * puts an enabled one through `fault` and throws before anyone can use it; `isOn` tells later
 * whether it applies to this game. Houses, queue and the search by id all go through `set`, so
 * they see only the entry whose number equals `version`.
 */
#include "game/events/expedition/run/ExpeditionConfig.h"

#include "game/app/remote/ConfigValidator.h"

namespace game {

namespace {

/// Those that the game has words for; their pictures are downloaded.
constexpr std::string_view KNOWN_HOUSES[] = {"frozen", "lost", "desert", "cave", "underwater"};

bool isSound(const GiftData& gift) { return !gift.bonusName.empty() && gift.count > 0; }

/// A queue may begin anew, so no place in it may be empty.
bool areSound(const std::vector<ExpeditionDestinationConfig>& houses) {
    return std::ranges::all_of(houses, [](const ExpeditionDestinationConfig& house) {
        return house.id >= 0 && std::ranges::find(KNOWN_HOUSES, house.name) != std::end(KNOWN_HOUSES) &&
               !house.levelPack.empty() &&
               std::ranges::all_of(house.treasures,
                                   [](const ExpeditionGift& gift) { return isSound(gift.giftData); }) &&
               std::ranges::all_of(house.locationRewardConfig.rewards, isSound);
    });
}

}  // namespace

// Keeps the order of the list, on which `BlockFace::of` relies when two gifts lie behind a block.
std::vector<GiftData> ExpeditionDestinationConfig::giftsBehind(int block) const {
    std::vector<GiftData> gifts;
    for (const ExpeditionGift& treasure : treasures)
        if (treasure.level == block) gifts.push_back(treasure.giftData);
    return gifts;
}

ExpeditionExternalConfig ExpeditionExternalConfig::read(const Value& delivered) {
    if (!delivered.find("enabled")) throw Error("The expedition's configuration has no \"enabled\"");
    const auto config = fromValue<ExpeditionExternalConfig>(delivered);
    if (const std::string_view fault = config.enabled ? config.fault() : ""; !fault.empty())
        throw Error(join("The expedition's configuration has no usable \"", fault, "\""));
    return config;
}

/// The first field that makes no sense; "" when all is well.
std::string_view ExpeditionExternalConfig::fault() const {
    if (name != NAME) return "name";
    if (availableFromLevel < 0) return "availableFromLevel";
    // Put as a negation so that NaN fails too.
    if (!(attemptsRestore > 0)) return "attemptsRestore";
    if (times.duration <= 0 || times.delay < 0) return "times";
    // `all_of` holds for an empty list, so that case is asked separately. It also catches a
    // `version` without an entry, for which `set` gives no houses.
    if (houses().empty() || !areSound(houses())) return "destinations";
    const auto isKnown = [this](int id) { return house(id) != nullptr; };
    // Ids may recur, but the queue may not be longer than the list of houses: between runs
    // `ExpeditionRun::follow` would clear the player's progress over it.
    if (queue().empty() || queue().size() > houses().size() || !std::ranges::all_of(queue(), isKnown))
        return "idQueue";
    return "";
}

bool ExpeditionExternalConfig::isOn() const {
    return enabled && name == NAME && !queue().empty() && ConfigValidator::isConfigFitsByVersion(*this);
}

const ExpeditionExternalVersionData& ExpeditionExternalConfig::set() const {
    // Static, since the caller gets a reference that must outlive this call.
    static const ExpeditionExternalVersionData NONE;
    const auto found = std::ranges::find(versionData, version, &ExpeditionExternalVersionData::version);
    return found == versionData.end() ? NONE : *found;
}

// The pointer leads into this configuration's own list and lasts no longer than it. Of two houses
// with the same id the first is found.
const ExpeditionDestinationConfig* ExpeditionExternalConfig::house(int id) const {
    const auto found = std::ranges::find(houses(), id, &ExpeditionDestinationConfig::id);
    return found == houses().end() ? nullptr : &*found;
}

}  // namespace game
