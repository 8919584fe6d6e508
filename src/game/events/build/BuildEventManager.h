#pragma once
#include "game/calendar/IEventsManager.h"
#include "game/events/build/content/BuildEventBundle.h"
#include "game/events/build/progress/BuildEventDataProvider.h"
#include "game/events/build/progress/BuildEventWindow.h"
#include "game/events/build/progress/BuildUpgrades.h"

namespace game {

/// The build event: a place that has lost its light, and gets it back thing by thing. Its levels pay for
/// them. It comes in two classes, of which one is in play; that changes only in a refresh, and never while
/// the player is at the location or in a level, so what its views hold stays good.
///
/// BuildEventPurse has its currency, and BuildEventExtensionManager sells more time.
class BuildEventManager : public Object, public IEventsManager {
public:
    static BuildEventManager* getInstance() { return singleton<BuildEventManager>(); }

    // The class in play. Before anything has come it is a fair that isn't enabled.
    BuildEventDataProvider* inPlay() const { return _inPlay; }
    const BuildEventConfig& config() const { return _inPlay->saved.config; }
    /// It is changed in place: save it afterwards.
    BuildEventData& eventData() const { return _inPlay->saved.data; }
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

    // Now.
    BuildEventWindow window() const;
    /// It runs, whether or not the player has come far enough.
    bool canShowBuildEventIcon() const;
    bool isAvailableByLevel() const;
    bool canShowWelcomeDialog() const;
    bool canShowFarewellDialog() const;
    /// There is a level, and something to play it for.
    bool canPlayLevel() const;
    int nextLevel() const { return eventData().maxDoneLevel + 1; }

    // What the player has seen. The first begins the event for him, if it runs.
    void setEventStart();
    void setWelcomeShown();
    void setFarewellShowed();
    EventSender<> stateChangedEvent{this};

private:
    void build() override;
    bool isReady() const override;
    void refreshEventData() override;
    void choose();
    void followTime() const;
    void fetchBundle();
    void fetchUpcoming();
    void onBundleChanged();

    BuildEventDataProvider* _inPlay = nullptr;
    Ref<BuildEventBundle> _bundle, _upcoming;
};

/// The short way to it.
inline BuildEventManager* theBuildEvent() { return BuildEventManager::getInstance(); }

}  // namespace game
