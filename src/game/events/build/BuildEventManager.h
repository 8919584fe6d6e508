#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/events/build/content/BuildEventBundle.h"
#include "game/events/build/progress/BuildEventDataProvider.h"
#include "game/events/build/progress/BuildEventExtension.h"
#include "game/events/build/progress/BuildUpgrades.h"

namespace game {

class BoostersModel;

/// What a purchase has changed. All of it is saved already, and only has to be shown.
struct BoughtUpgrade {
    const BuildEventUpgradeObjectsConfig& object;
    const BuildEventStateData& state;  // the new one
    Ref<BoostersModel> present;        // that it has reached, or nothing
    bool isLast = false;               // all is done now
};

/// The build event: a place that has lost its light, and gets it back thing by thing. Its levels pay for
/// them. It comes in two classes, of which one is in play; that changes only in a refresh, and never while
/// the player is at the location or in a level, so what its views hold stays good.
class BuildEventManager : public Object, public IEventsManager {
public:
    static BuildEventManager* getInstance() { return singleton<BuildEventManager>(); }

    // The class in play. Before anything has come it is a fair that isn't enabled.
    const BuildEventConfig& config() const { return _inPlay->saved.config; }
    /// It is changed in place: call `saveData` afterwards.
    BuildEventData& eventData() const { return _inPlay->saved.data; }
    void saveData() const;
    EventLives* lives() const { return _inPlay->lives(); }

    // Its bundle.
    /// Nothing before there was an event.
    BuildEventBundle* bundle() const { return _bundle; }
    /// The interface is there: what the map shows of the event.
    bool isBundleSmallResourcesReady() const;
    /// All is there: the location can be opened. Only then are there `content` and `upgrades`.
    bool isBundleResourcesReady() const;
    const BuildContent& content() const { return _bundle->content(); }
    BuildUpgrades upgrades() const { return {content(), eventData()}; }
    /// What its currency looks like on the board.
    std::string gameplayElementName() const;

    // Now.
    double currentTime() const;
    double endTime() const;  // for this player
    bool isEventEnded() const;
    /// It runs, whether or not the player has come far enough.
    bool canShowBuildEventIcon() const;
    bool isAvailableByLevel() const;
    bool canShowWelcomeDialog() const;
    /// The next one that the studio has announced, or nothing.
    const BuildEventConfig* upcomingEvent() const;
    bool isFarewellDue() const;
    bool canShowFarewellDialog() const;
    /// There is a level, and something to play it for.
    bool canPlayLevel() const;
    int nextLevel() const { return eventData().maxDoneLevel + 1; }

    // What the player has seen. The first begins the event for him, if it runs.
    void setEventStart();
    void setWelcomeShown();
    void setFarewellShowed();
    EventSender<> stateChangedEvent{this};

    // The currency. What the last level has paid is his at once, but can't be spent before he has seen it.
    int arrivingCurrency() const { return _arrivingCurrency; }
    int shownCurrency() const { return eventData().currencyCount - _arrivingCurrency; }
    void onCurrencyArrived() { _arrivingCurrency = 0; }
    void earn(int amount);

    /// The thing is the next, and can be paid.
    bool canBuy(int objectId) const;
    /// State, price, present and log row, in one save. Nothing when it can't be bought.
    std::optional<BoughtUpgrade> buy(int objectId);
    /// Whether he has bought things in earlier events, and needs no lesson in it.
    bool skipTutorial() const;

    /// A level was won, perhaps before the program ended. What belongs to another event is dropped.
    struct Win {
        std::string event;
        double window = 0;
        int level = 0, currency = 0;

        static constexpr auto fields = record<&Win::event, &Win::window, &Win::level, &Win::currency>();
    };
    void book(const Win& win);

    // The offer to go on for money.
    BuildEventExtensionLocalData& offer() const;
    const BuildEventExtensionData& extensionOffer() const { return *_extensionOffer; }
    /// For developers, who look at all four.
    void setExtensionOffer(const BuildEventExtensionData& offer) { _extensionOffer = &offer; }
    bool isExtensionOffered() const;
    /// When the offer itself ends; nothing while it depends on the event alone.
    std::optional<Date> offerEnd() const;
    void onExtensionShown();
    /// Which event was offered more time, for the request to keep: the store may answer when another runs.
    Value extendedEvent() const;
    /// It was paid for. The event returns, if it was over.
    void extend(const BuildEventExtensionData& bought, const Value& event);
    /// Bought days that the player hasn't seen coming. They do so on the map, one by one.
    int arrivingDays = 0;

    // The player's other devices, and other people on this one.
    void merge(const Value& player, Value& update);
    static Value putAway();
    void takeOut(const Value& kept);

    // For the store's reviewer. Whoever has come farther, or has bought it, keeps what he has.
    void cheatEventForReviewer();
    void showExtensionForReviewer(std::string_view product);

private:
    void build() override;
    bool isReady() const override;
    void refreshEventData() override;
    void choose();
    void fetchBundle();
    void fetchUpcoming();
    void onBundleChanged();
    Ref<BoostersModel> grantPresent();
    void completeIfDone();
    void logPurchase(const BuildEventStateData& state) const;

    BuildEventDataProvider* _inPlay = nullptr;
    Ref<BuildEventBundle> _bundle, _upcoming;
    int _arrivingCurrency = 0;
    const BuildEventExtensionData* _extensionOffer = &BuildEventExtensionData::usual();
};

/// The short way to it.
inline BuildEventManager* theBuildEvent() { return BuildEventManager::getInstance(); }

}  // namespace game
