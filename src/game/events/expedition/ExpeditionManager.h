#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/events/common/EventLives.h"
#include "game/events/expedition/ExpeditionBundles.h"
#include "game/events/expedition/run/ExpeditionRun.h"

namespace game {

class BoostersModel;

/// The expedition: a squirrel breaks its way through a house under the ice, a room for each level that is
/// won. It goes by the device's clock.
class ExpeditionManager : public Object, public IEventsManager {
public:
    static ExpeditionManager* getInstance() { return singleton<ExpeditionManager>(); }

    /// Empty before one has come.
    const ExpeditionExternalConfig& config() const { return _config; }
    /// It runs, whether or not its pictures are there.
    bool isEventAvailable() const { return _config.isOn(); }
    bool isAvailableByLevel() const;
    bool canShowWelcomeDialog() const;
    /// The player is in a house, or may open one.
    bool canPlay() const;

    /// What is so now. A step on it would be lost, and so doesn't compile: see `change`.
    const ExpeditionRun run() const;
    /// One of its steps, and one save.
    void change(const std::function<void(ExpeditionRun&)>& step);
    EventLives* lives();
    ExpeditionSavableData saved;
    void save() const;
    void forget();

    ExpeditionBundles* bundles() const { return _bundles; }
    /// Of the house in which the player is, or was last.
    std::string houseName() const;
    /// Of the one to which he is invited.
    std::string nextHouseName() const;
    EventSender<> artChanged{this};

    /// Opens the next house, if none is open. False when it can't be opened yet.
    bool enter();

    // Levels.
    /// One that was won, perhaps before the program ended.
    struct Win {
        int run = 0, block = 0;

        static constexpr auto fields = record<&Win::run, &Win::block>();
    };
    void book(const Win& win);
    /// The block that was tapped last, or whose level runs: dialogs have its picture.
    int chosenBlock = 1;
    bool isTaught = false;  // a lesson has shown it
    /// Counts a loss, and answers whether an advert follows: after every second one.
    bool countForAdvert() { return std::exchange(_isAdvertNext, !_isAdvertNext); }

    /// Ends a run whose time is over, away from its place, with all that it still owes. Who has cleared the
    /// house before that is seen off there.
    Ref<BoostersModel> settle();
    bool hasToSettle() const { return run().isLate() && (run().wonBlock() > 0 || run().isAcornOwed()); }

private:
    void build() override;
    bool isReady() const override { return isEventAvailable() && _bundles->areThere(); }
    void refreshEventData() override;
    void takeConfig();
    void followTime() const;
    void fetchArt();
    void onArtChanged();

    ExpeditionExternalConfig _config;
    Value _lastDelivered;
    Ref<EventLives> _lives;
    Ref<ExpeditionBundles> _bundles;
    bool _wasArtThere = false, _isAdvertNext = false;
};

/// The short way to it.
inline ExpeditionManager* theExpedition() { return ExpeditionManager::getInstance(); }

}  // namespace game
