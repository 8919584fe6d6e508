#pragma once
#include <array>

#include "game/app/saves/SavedSlice.h"
#include "game/events/build/progress/BuildEventData.h"
#include "game/events/common/EventLives.h"

namespace game {

/// Keeps one class of the build event: what the studio publishes for it, and what the player has done in it.
/// The manager has both, and one of them is in play.
class BuildEventDataProvider : public SavedSlice<AppData> {
public:
    /// What sets the two apart.
    struct Class {
        std::string_view configKey;
        Value AppData::*slice;
        bool AppData::*skipTutorial;
        int AppData::*completedLevels;  // ever, in all events of the class
        std::string_view nameInAnalytics;
        int economyPrefix;  // of its presents
        double (*hoursForLife)();
        std::string_view column;  // of the player's record
    };
    const Class& traits() const { return _class; }

    /// Both, in the order in which they win when they have the same to show.
    static std::array<BuildEventDataProvider*, 2> all();
    /// The one that has this event, which began then; or nothing.
    static BuildEventDataProvider* of(std::string_view event, Date start);

    BuildEventSavedData saved;
    EventLives* lives();
    /// He has bought things in earlier events, and needs no lesson in it.
    bool& skipTutorial();

    /// He is in the event, or the curtain closes on his way there: nothing changes under his hands.
    static bool isVisited();
    /// Takes over what is published: a new event once it is open, or new times of the one that runs.
    void refresh(Date now);
    /// The next event that the studio has announced, of either class; or nothing.
    static const BuildEventConfig* next(Date now);

    /// Whoever has paid for more days, or has come far, finds the event on his other devices, too. True when
    /// there is something new here.
    bool merge(const Value& player, Value& update, Date now);
    /// With what the player has done elsewhere. True when that changes something.
    bool join(const BuildEventSavedData& elsewhere, Date now);

    void read() override;
    void write() override;
    void clear() override;

protected:
    BuildEventDataProvider(const Class& traits, std::vector<SavedField<AppData>> fields)
        : SavedSlice(std::move(fields)), _class(traits) {}

private:
    void takeOver(const BuildEventConfig& published, Date now);
    BuildEventSavedData joined(const BuildEventSavedData& elsewhere, Date now) const;
    bool replace(BuildEventSavedData news);

    const Class& _class;
    Value _lastConfig;
    std::optional<BuildEventConfig> _published;
    Ref<EventLives> _lives;
};

/// The fair. It also keeps the offer to go on, for both.
struct DecorEventDataProvider : BuildEventDataProvider {
    DecorEventDataProvider();
    static DecorEventDataProvider* getInstance() { return singleton<DecorEventDataProvider>(); }
};

/// The house whose windows are opened one by one.
struct CardEventDataProvider : BuildEventDataProvider {
    CardEventDataProvider();
    static CardEventDataProvider* getInstance() { return singleton<CardEventDataProvider>(); }
};

}  // namespace game
