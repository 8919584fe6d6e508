#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/calendar/KeptConfig.h"
#include "game/events/common/EventLives.h"
#include "game/events/travel/calendar/LocationsSavableData.h"
#include "game/events/travel/calendar/TravelEventData.h"

namespace game {

class BoostersModel;

/// The journey: a red plane lands in a country for three days. Five pictures sleep there, and each level that
/// is won wakes one; after the fifth there is a present.
///
/// Once it has a configuration, it keeps that until the program ends. Questions change nothing.
class TravelEventManager : public Object, public IEventsManager {
public:
    static TravelEventManager* getInstance() { return singleton<TravelEventManager>(); }

    // ---- the calendar

    /// The device's clock, unless a developer has stopped it.
    Date now() const;
    /// For developers: so long after the start.
    std::optional<Span> timeOffset;
    /// The open places, two at most, as far as this version knows them.
    std::vector<TravelStay> offered() const;
    /// The one that opens next, as long as another is open.
    std::optional<TravelStay> next() const;
    bool isOver(const TravelStay& stay) const { return now() >= stay.end; }

    // ---- the player

    /// Where he is, or whose level he plays; nothing elsewhere.
    const TravelStay* stay() const;
    /// The same, or the first place on offer.
    std::optional<TravelStay> nearest() const;
    /// From now on that is his stay.
    void arrive(const TravelStay& stay);
    /// Of the last place where he was. In one that has closed none is missing, so none is sold.
    EventLives* lives() const { return _lives; }
    /// Until there are lives again; 0 when there are some.
    Span untilLives(const TravelStay& stay) const;

    /// How far he is. Whatever he did there in another week doesn't count.
    OneLocationSavableData progressIn(const TravelStay& stay) const;
    bool isWelcomeDue(const TravelStay& stay) const;
    void noteWelcome(const TravelStay& stay);
    /// One level in each stay, and only some.
    bool canSkip(const TravelStay& stay, int level) const;
    void skip(const TravelStay& stay, int level);

    /// A level was won, perhaps before the program ended.
    struct Win {
        std::string code;
        int week = 0, level = 0;

        static constexpr auto fields = record<&Win::code, &Win::week, &Win::level>();
    };
    void book(const Win& win);

    // The present for all five. What these give is the player's already, and only has to be shown. Nothing
    // when it isn't due, or holds nothing that can be given.
    Ref<BoostersModel> takeGift(const TravelStay& stay);
    /// Of a place that has closed meanwhile.
    Ref<BoostersModel> takeLateGift();
    bool hasLateGift() const { return lateRecord() != nullptr; }

    void clear();  // for developers

private:
    bool isReady() const override;
    void refreshEventData() override;
    bool isOn() const { return _config && _config->enabled; }
    void fetchTunes() const;
    void followStay() const;

    static double hoursUntilLives();
    static const LivesRules& livesRules();
    OneLocationSavableData& recordOf(const TravelStay& stay);
    OneLocationSavableData* lateRecord() const;
    Ref<BoostersModel> giveGift(OneLocationSavableData& record) const;

    KeptConfig<TravelEventData> _config;
    std::optional<TravelStay> _stay;
    Ref<EventLives> _lives;
};

/// The short way to it.
inline TravelEventManager* journey() { return TravelEventManager::getInstance(); }

}  // namespace game
