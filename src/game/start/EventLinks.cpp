/*
 * Fills two tables of functions, EventFacts and EventMap, and a list of name sources for
 * analytics, so that code which knows only the tables can reach the event managers and the map.
 * The lambdas fetch their manager or the current map when they are called, not when they are
 * stored, so linking needs no map on the screen. Those that work on the map cope with its absence:
 * they do nothing, or give back null or an empty reference.
 */
#include "game/start/EventLinks.h"

#include "game/analytics/DefaultParameters.h"
#include "game/app/AppData.h"
#include "game/calendar/EventFacts.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/doubleProfit/DoubleProfitManager.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/storySale/StorySaleSaveData.h"
#include "game/events/streak/StreakPromise.h"
#include "game/levels/CollectiblesManager.h"
#include "game/map/LevelPack.h"
#include "game/map/hud/IconColumn.h"
#include "game/map/hud/IconLift.h"
#include "game/map/hud/LevelPackUIElementsContainer.h"
#include "game/map/strip/LevelPosData.h"

namespace game {

namespace {

void answerForEvents() {
    EventFacts& facts = EventFacts::get();
    facts.isPassOn = [] { return SeasonPassFeatureManager::getInstance()->IsEventReady(); };
    facts.passStage = [] { return SeasonPassFeatureManager::getInstance()->getCurrentSegment(); };
    facts.passPoints = [] { return SeasonPassFeatureManager::getInstance()->lastReceivedPoints; };
    facts.isRaceOn = [] { return CompetitionManager::getInstance()->allowLoggingLastLevel(); };
    facts.isStreakOn = [] { return StreakPromise::getInstance()->levelStartedWithBoosters(); };
    facts.isChestLevel = [](int level) { return LevelUpManager::getInstance()->isChestLevel(level); };
    facts.isKeyLevel = [](int level) { return LevelUpManager::getInstance()->isKeyLevel(level); };
    facts.areDiamondsDoubled = [] { return DoubleProfitManager::getInstance()->offerBadgeAvailable(); };
    facts.nextTreasure = [](std::string_view location) {
        return CollectionFeatureManager::getInstance()->tellNextItem(location);
    };
    facts.isSaleForPayers = [] { return StorySaleSaveData::getInstance()->isPaidForStorySale; };
    facts.wheelAdverts = FortuneWheelManager::advertsToday;
    facts.levelsToKey = [] { return std::optional(LevelUpManager::getInstance()->levelsFoundKey()); };
}

// Turns a member function of the map into a plain function without arguments, which the table can
// store. The member is a template argument, so nothing is captured. Without a map the call is
// dropped; it is not kept for a later map.
template <auto change>
void onMap() {
    if (LevelPack* map = LevelPack::current()) (map->*change)();
}

/// Each asks for the map that is there at that moment.
void showEventsTheMap() {
    EventMap& events = EventMap::get();
    events.screen = []() -> Screen* { return LevelPack::current(); };
    events.ask = LevelPack::ask;
    events.askAll = onMap<&LevelPack::forceShowDefaultDialogs>;
    events.updateIcons = onMap<&LevelPack::updateUiIcons>;
    events.updateLevels = onMap<&LevelPack::updateLevelButtons>;
    events.updateAvatar = onMap<&LevelPack::updateUserPicture>;
    events.icon = [](std::string_view place) -> Node* {
        const LevelPack* map = LevelPack::current();
        // The sides are searched in this order, and the first that has an icon for the place wins.
        // The map is checked inside the loop, so without one each pass finds nothing and the
        // result is null.
        for (const auto side : {MapIcon::LEFT, MapIcon::RIGHT, MapIcon::ROW, MapIcon::CORNER})
            if (const QuickView* icon = map ? map->uiElements()->edge(side)->icon(place) : nullptr)
                return icon->content();
        return nullptr;
    };
    events.liftIcon = [](Owner& owner, std::string_view place, Group* layer, const Callback<>& onGone) {
        // The lifted icon belongs to the owner given by the caller. Without a map there is nothing
        // to lift, so onGone is called at once; otherwise a caller that goes on from there would
        // wait forever.
        if (const LevelPack* map = LevelPack::current())
            owner.own(map->uiElements()->lift(place, layer, onGone));
        else
            onGone();
    };
    events.createIcon = [](const Event& event) {
        const LevelPack* map = LevelPack::current();
        // The check for icons must come before front(), which needs at least one. Only the first
        // icon of an event is made here, and it is given the left edge.
        if (!map || event.icons.empty()) return Ref<QuickView>();
        return Ref<QuickView>(event.icons.front().create(*map->uiElements()->edge(MapIcon::LEFT)));
    };
    events.placeOfLevel = LevelPosData::getIconPositionByNumber;
}

/// Analytics has an order of its own.
void nameEventsForAnalytics() {
    auto& names = ActiveEvents::instance().all;
    for (const std::string_view name :
         {"competition", "expedition", "build", "travel", "streak", "levelUp", "candy", "collection"}) {
        // Found by name in the calendar's events. A name that is not there, or an event without a
        // name for analytics, is left out silently.
        const auto event = std::ranges::find(events(), name, &Event::name);
        // This one doesn't depend on the search above. Its entry looks at the player's level each
        // time it is asked, and gives an empty text when the next levels have no collectibles.
        if (name == "candy")
            names.emplace_back([] {
                return CollectiblesManager::isHaveCollectiblesOnNextLevels(appData()->levelNum) ? "candy"
                                                                                                : "";
            });
        else if (event != events().end() && event->nameInAnalytics)
            names.emplace_back(event->nameInAnalytics);
    }
}

}  // namespace

void linkEvents() {
    answerForEvents();
    showEventsTheMap();
    // The two steps before this one assign, so repeating them changes nothing. This one appends to
    // a shared list, so a second call of linkEvents would enter the names twice.
    nameEventsForAnalytics();
}

}  // namespace game
