/*
 * Merges an event's JSON files into one `BuildContent` and throws at the first thing that doesn't
 * fit. Prices are joined to their things first, since the check of the states compares them with
 * the looks. Dependencies, lessons and presents follow, and these rely on things and states being
 * numbered without gaps.
 */
#include "game/events/build/content/BuildContent.h"

#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

using Thing = BuildEventUpgradeObjectsConfig;

void require(bool isSo, const auto&... fault) {
    if (!isSo) throw Error(join("The build event's bundle: ", fault...));
}

Value readFile(const std::string& name, const std::function<Value(const std::string&)>& json) {
    Value file = json(name);
    require(file.isRecord(), name, " can't be read");
    return file;
}

template <typename T>
bool isNumbered(const std::vector<T>& list) {
    // Ids must run 1, 2, 3 in the order of the list, so {1, 3}, {2, 1} and an empty list all fail.
    // `find`, `look` and `rules` depend on this when they use id - 1 as an index.
    for (int number = 1; const T& element : list)
        if (element.id != number++) return false;
    return !list.empty();
}

/// The prices stand in a file of their own.
void addPrices(std::vector<Thing>& objects, const Value& states) {
    for (const auto& state : fromValue<std::vector<BuildEventStateData>>(states)) {
        // States of different things may be mixed in the file, but those of one thing must stand
        // in ascending order, as they are appended just as they come.
        const auto owner = std::ranges::find(objects, state.parentId, &Thing::id);
        require(owner != objects.end(), "state ", state.id, " belongs to no thing");
        owner->statesData.push_back(state);
    }
}

void checkStates(const Thing& object) {
    const auto& [looks, rules] = std::tie(object.statesResources, object.statesData);
    // State 1 is free and open from the start, so a thing needs at least a second one to have
    // something to buy.
    require(isNumbered(looks) && isNumbered(rules) && looks.size() == rules.size() && looks.size() > 1,
            object.name, "'s states have gaps");
    for (const BuildEventStateData& state : rules) {
        require(!object.look(state.id).resource.empty(), object.name, " ", state.id, " has no picture");
        require(state.open == (state.id == 1), object.name, " doesn't start with state 1 alone");
        require(state.open || state.cost > 0, object.name, " ", state.id, " has no price");
    }
}

void checkDependencies(const BuildContent& content) {
    const auto exists = [&](const std::optional<UpgradeObjectDependency>& needed) {
        // No dependency at all is fine. The default one, thing 1 in state 1, also passes, because
        // the earlier checks make sure that both exist.
        const Thing* object = needed ? content.find(needed->parentId) : nullptr;
        return !needed || (object && needed->id >= 1 && needed->id <= object->lastState());
    };
    for (const Thing& object : content.objects)
        for (const BuildEventStateData& state : object.statesData)
            require(exists(state.buyButtonDependency) && exists(state.appearanceDependency), object.name, " ",
                    state.id, " waits for something that isn't there");
}

/// The last one comes with the last thing, however many there are.
void checkPresents(BuildContent& content) {
    auto& gifts = content.presents.gifts;
    if (gifts.empty()) return;
    // The number in the file is overwritten: 12 things of 3 states each give 12 * 2 = 24. The
    // present before it must then stand below 24, or the check fails.
    gifts.back().progress = content.totalUpgrades();
    for (int last = 0; const BuildEventGiftData& gift : gifts) {
        require(gift.progress > last, "the presents aren't in order");
        last = gift.progress;
    }
}

}  // namespace

std::vector<GiftData> BuildEventGiftData::safeGiftsData() const {
    return BoosterUtil::filterGiftBoostersByAvailableList(giftsData);
}

BuildContent BuildContent::read(const std::string& event,
                                const std::function<Value(const std::string&)>& json) {
    // For an event called "fair", "ui_config" becomes "fair_ui_config.json".
    const auto file = [&](const char* name) { return readFile(join(event, "_", name, ".json"), json); };
    // Kept in a variable because it is needed twice, for the prices and for the lessons.
    const Value states = file("states_config_ab_test");
    BuildContent content{
        .event = event,
        .objects = fromValue<std::vector<Thing>>(file("upgrades_config_ab_test")["upgrades"]),
        .tutorial = {},
        .presents = fromValue<BuildEventGiftsData>(file("progress_bar_config")),
        .settings = fromValue<BuildEventUISettingsData>(file("ui_config"))};
    require(isNumbered(content.objects), "its things have gaps");
    addPrices(content.objects, states["states"]);
    std::ranges::for_each(content.objects, checkStates);
    checkDependencies(content);

    const auto lessons = fromValue<std::vector<BuildEventTutorialConfig>>(states["tutorial"]);
    // Only the first entry counts. Without one both ids stay 0, which `find` doesn't know, so an
    // event without lessons is refused just below.
    if (!lessons.empty()) content.tutorial = lessons[0];
    require(content.find(content.tutorial.tutorialMainParentId) &&
                content.find(content.tutorial.tutorialThreeParentId),
            "its lessons point at nothing");
    checkPresents(content);
    return content;
}

// Null for an id out of range. The pointer leads into `objects` and holds only as long as that
// list isn't changed or moved away.
const Thing* BuildContent::find(int objectId) const {
    const bool isThere = objectId >= 1 && objectId <= std::ssize(objects);
    return isThere ? &objects[objectId - 1] : nullptr;
}

int BuildContent::totalUpgrades() const {
    int total = 0;
    for (const Thing& object : objects) total += object.lastState() - 1;
    return total;
}

}  // namespace game
