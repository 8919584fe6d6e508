/*
 * Holds the saved state of the two event classes and brings it together with the local slice, the
 * published configuration and the player's record. refresh reads a changed configuration and hands
 * it to takeOver, which begins a new event or moves the times of the running one. merge and join
 * build a candidate with joined, which leaves saved alone, and install it with replace, which
 * refuses while the player is in the event. Both only report a change; saving it is left to the
 * caller.
 */
#include "game/events/build/progress/BuildEventDataProvider.h"

#include "core/Json.h"
#include "core/Time.h"
#include "game/app/GameMode.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/events/build/progress/BuildEventWindow.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

/// So much of a life comes back as the configuration of its own class says. When the event is over none is
/// missing, so none is sold.
template <typename Provider>
double hoursForLifeOf() {
    // Looked up at each call: the trait is a plain function pointer that carries no provider, so
    // the class comes as the template argument.
    const BuildEventSavedData& saved = Provider::getInstance()->saved;
    return windowOf(saved, steadyServerTime()).isOver() ? 0 : saved.config.attemptsRestore;
}

// The base class keeps a reference to its traits, not a copy, so both tables need static lifetime.
// The fields listed in the constructors below name the same AppData members and have to be changed
// together with them.
constexpr BuildEventDataProvider::Class DECOR_CLASS{"build_event_config",
                                                    &AppData::buildEvent,
                                                    &AppData::buildEventTutorialSkip,
                                                    &AppData::buildEventCompletedLevelsCounter,
                                                    "decoration",
                                                    ItemTypeGE::BuildEventPrefix,
                                                    hoursForLifeOf<DecorEventDataProvider>,
                                                    "buildEvent"};
constexpr BuildEventDataProvider::Class CARD_CLASS{"card_event_config",
                                                   &AppData::cardEventData,
                                                   &AppData::cardEventTutorialSkip,
                                                   &AppData::cardEventCompletedLevelsCounter,
                                                   "puzzle",
                                                   ItemTypeGE::CardEventPrefix,
                                                   hoursForLifeOf<CardEventDataProvider>,
                                                   "cardEvent"};

/// One event in the player's record.
struct EventInRecord {
    BuildEventConfig config = {};
    // Only the progress goes into the record. Lives, the farewell flag, the time of the last
    // welcome and the offer are no part of it.
    BuildEventProgress progress = {};

    static constexpr auto fields = core::record<&EventInRecord::config, &EventInRecord::progress>();
};

/// Nothing when this version can't play it.
std::optional<BuildEventSavedData> readRecorded(const Value& known) {
    BuildEventSavedData event;
    guarded([&] { event.config = BuildEventConfig::read(known["config"]).value_or(BuildEventConfig()); });
    // An event that is not enabled is dropped as a whole; merge then goes on with what is saved
    // here.
    if (!event.config.enabled) return {};
    // Read through the base type, so lives and the farewell flag keep their defaults in the
    // result.
    readValue(known["progress"], static_cast<BuildEventProgress&>(event.data));
    return event;
}

// Asked from both sides, because each end depends on that side's own start and bought days. The
// same name is not enough: a run that starts at or after the other's end is a different event.
bool isSameEvent(const BuildEventSavedData& one, const BuildEventSavedData& other, Date now) {
    return !windowOf(one, now).isAnother(other.config) && !windowOf(other, now).isAnother(one.config);
}

/// No other event takes the days that he has paid for, or was promised as he came.
bool hasOwnDays(const BuildEventSavedData& event, Date now) {
    const BuildEventWindow window = windowOf(event, now);
    // A purchase by itself protects the event only while it can still be played, so used-up days
    // do not hold back a successor.
    return window.isLonger() || (event.data.extensionTime > 0 && window.canBePlayed());
}

constexpr int BOUGHT_LIFE = 11, LIFE_FOR_VIDEO = 9;  // in the server's rows

}  // namespace

DecorEventDataProvider::DecorEventDataProvider()
    : BuildEventDataProvider(DECOR_CLASS,
                             {field<&AppData::buildEvent>(), field<&AppData::buildEventTutorialSkip>(),
                              field<&AppData::buildEventCompletedLevelsCounter>()}) {}

CardEventDataProvider::CardEventDataProvider()
    : BuildEventDataProvider(CARD_CLASS,
                             {field<&AppData::cardEventData>(), field<&AppData::cardEventTutorialSkip>(),
                              field<&AppData::cardEventCompletedLevelsCounter>()}) {}

std::array<BuildEventDataProvider*, 2> BuildEventDataProvider::all() {
    return {DecorEventDataProvider::getInstance(), CardEventDataProvider::getInstance()};
}

// The start is compared too, since an event can come again under the same name.
BuildEventDataProvider* BuildEventDataProvider::of(std::string_view event, Date start) {
    for (BuildEventDataProvider* provider : all())
        if (provider->saved.config.name == event && provider->saved.config.startTime == start)
            return provider;
    return nullptr;
}

bool& BuildEventDataProvider::skipTutorial() { return data().*_class.skipTutorial; }

EventLives* BuildEventDataProvider::lives() {
    // Made at first use. The record is reached through the provider, so the lives work on whatever
    // saved holds after takeOver, join or clear. The lambda holds this, so they must not outlive
    // the provider.
    if (!_lives)
        _lives = make<EventLives>([this]() -> LivesRecord& { return saved.data; },
                                  LivesRules{.hours = _class.hoursForLife,
                                             .now = steadyServerTime,
                                             .source = "decoration_lives",
                                             .location = [] { return std::string_view("lives-decoration"); },
                                             .itemType = BOUGHT_LIFE,
                                             .videoItemType = LIFE_FOR_VIDEO});
    return _lives;
}

// ---- the save

void BuildEventDataProvider::read() {
    SavedSlice::read();
    // Decoded only after the base has read; write goes the other way round and encodes before the
    // base writes.
    saved = fromValue<BuildEventSavedData>(data().*_class.slice);
}

/// Who has never been there has nothing to save.
void BuildEventDataProvider::write() {
    // A bought offer is kept even when no event has been taken over. Otherwise the slice becomes
    // an empty value, which also removes what an earlier write left there.
    const bool isUsed = !saved.config.name.empty() || saved.extensionData.offerBought;
    data().*_class.slice = isUsed ? toValue(saved) : Value();
    SavedSlice::write();
}

void BuildEventDataProvider::clear() {
    SavedSlice::clear();
    // The published configuration stays, so the next refresh can take the event over again without
    // a changed one.
    saved = {};
}

// ---- the configuration

/// A broken one is reported once.
void BuildEventDataProvider::refresh(Date now) {
    const Value& config = eventConfig(_class.configKey);
    if (!config.isNone() && config != _lastConfig) {
        // Remembered and reset before the read: when reading fails, the same value is not tried
        // again, and the former configuration does not stay in force. An absent configuration
        // skips all this and leaves the last one standing.
        _lastConfig = config;
        _published.reset();
        _published = BuildEventConfig::read(config);
    }
    if (_published) takeOver(*_published, now);
    // The farewell may have come by a clock that was ahead.
    if (isServerTimeKnown() && !windowOf(saved, now).isOver()) saved.data.isFarewellShowed = false;
}

const BuildEventConfig* BuildEventDataProvider::next(Date now) {
    // When both classes have one ahead, the first in the order of all() is returned. The pointer
    // leads into _published, so it is good only until refresh reads a changed configuration.
    for (const BuildEventDataProvider* provider : all())
        if (const auto& published = provider->_published;
            published && published->enabled && published->startTime > now)
            return &*published;
    return nullptr;
}

/// What the player has begun makes way for another event only when the time is confirmed, with all days that
/// are his, and after its farewell.
void BuildEventDataProvider::takeOver(const BuildEventConfig& published, Date now) {
    BuildEventConfig& config = saved.config;
    const BuildEventWindow window = windowOf(saved, now);
    if (config.name.empty() || window.isAnother(published)) {
        const bool isHis = hasOwnDays(saved, now) || window.isFarewellDue();
        // Where nothing has been begun or paid for, an unconfirmed clock will do, as there is no
        // progress to lose.
        const bool mayReplace = !isHis && (!saved.data.isWorthKeeping() || isServerTimeKnown());
        // The window is judged with empty data, so the new event has to be open for someone who
        // has not begun it. The assignment replaces everything in saved, lives and offer included.
        // Until it happens the old event stays, and the next refresh tries again.
        if (mayReplace && BuildEventWindow{published, {}, now}.isOpen()) saved = {.config = published};
        return;
    }
    if (published.rewrite) config = published;
    // The times are taken as a pair as soon as one of them is later. With a saved run from day 10
    // to 20, a published 10 to 23 is taken, but 9 to 18 is not; only rewrite can move both back.
    if (published.startTime > config.startTime || published.endTime > config.endTime)
        std::tie(config.startTime, config.endTime) = std::tie(published.startTime, published.endTime);
    // Only a completed event is reset; progress halfway through is left alone.
    if (published.resetSave && saved.data.isEventCompleted) saved.data.clearProgress();
}

// ---- the player's record

/// Of two events he goes on with the later one; but that waits for days that are his in the other.
BuildEventSavedData BuildEventDataProvider::joined(const BuildEventSavedData& elsewhere, Date now) const {
    // Works on a copy, so that replace can still compare it with saved and refuse it.
    BuildEventSavedData both = saved;
    if (isSameEvent(saved, elsewhere, now)) {
        both.data.join(elsewhere.data, saved.config.endTime);
        // Any difference counts, in length or in date, because either can move the end, and the
        // farewell is then due again at the new one.
        const bool hasMoreDays = both.data.extensionTime != saved.data.extensionTime ||
                                 both.data.extensionPurchaseDate != saved.data.extensionPurchaseDate;
        if (hasMoreDays) both.data.isFarewellShowed = false;
    } else if ((hasOwnDays(elsewhere, now) && !saved.data.isWorthKeeping()) ||
               (elsewhere.config.startTime > saved.config.startTime &&
                windowOf(elsewhere, now).canBePlayed() && !hasOwnDays(saved, now))) {
        // The offer of this device stays as it is. Data that came from the player's record brings
        // default lives with it, since only its progress was read.
        both.config = elsewhere.config;
        both.data = elsewhere.data;
    }
    return both;
}

bool BuildEventDataProvider::isVisited() {
    return GameMode::isUpgradeEvent() || app()->screenManager->isOnWayTo(ScreenNames::BUILD_EVENT);
}

bool BuildEventDataProvider::replace(BuildEventSavedData news) {
    // Compared in saved form, so a join that changes nothing worth writing is no news. What is
    // refused during a visit is not queued; a later merge or join has to bring it again.
    if (isVisited() || toValue(news) == toValue(saved)) return false;
    saved = std::move(news);
    return true;
}

bool BuildEventDataProvider::join(const BuildEventSavedData& elsewhere, Date now) {
    return replace(joined(elsewhere, now));
}

bool BuildEventDataProvider::merge(const Value& player, Value& update, Date now) {
    const Value& known = player[_class.column];
    const auto there = readRecorded(known);
    BuildEventSavedData merged = there ? joined(*there, now) : saved;
    const Value record = toValue(EventInRecord{merged.config, merged.data});
    // The known value goes through the same struct before the comparison. Fields it lacks count as
    // their defaults and extra ones are ignored, so neither causes an update.
    const bool isKnown = toJson(record) == toJson(toValue(fromValue<EventInRecord>(known)));
    // Filled in before replace, so the record gets the joined progress even when the player is in
    // the event and nothing may change here.
    if (merged.data.isWorthKeeping() && !isKnown) update[_class.column] = record;
    return replace(std::move(merged));
}

}  // namespace game
