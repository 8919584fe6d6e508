/*
 * Moves the progress of both classes between this device, the player's record and a value set
 * aside, with one column for each class. merge and join combine it with what is here and save only
 * when a provider reports news. takeOut replaces what is here, so putAway has to come before it if
 * that is to be kept.
 */
#include "game/events/build/progress/BuildEventSharing.h"

#include "game/app/AppData.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

void saveNews() {
    // Listeners are told last, after the joined state has been written and refreshed.
    appData()->write();
    theBuildEvent()->refreshEventDataFromConfig();
    theBuildEvent()->stateChangedEvent.dispatch();
}

}  // namespace

void BuildEventSharing::merge(const Value& player, Value& update) {
    // The |= below calls the provider each time, so news in the first class does not skip the
    // second, as || would.
    bool hasNews = false;
    for (BuildEventDataProvider* provider : BuildEventDataProvider::all())
        hasNews |= provider->merge(player, update, serverTime());
    if (hasNews) saveNews();
}

Value BuildEventSharing::putAway() {
    Value kept;
    for (const BuildEventDataProvider* provider : BuildEventDataProvider::all())
        if (provider->saved.data.isWorthKeeping()) kept[provider->traits().column] = toValue(provider->saved);
    return kept;
}

/// Who begins does so in the event that is on.
void BuildEventSharing::takeOut(const Value& kept) {
    for (BuildEventDataProvider* provider : BuildEventDataProvider::all()) {
        // Only the configuration stays. A class that putAway left out thus begins with no
        // progress, lives or offer of the one before.
        provider->saved = {.config = provider->saved.config};
        readValue(kept[provider->traits().column], provider->saved);
    }
    // What was still arriving belonged to the former record.
    buildPurse()->follow(true);
    theBuildExtension()->arrivingDays = 0;
    appData()->write();
    theBuildEvent()->stateChangedEvent.dispatch();
}

void BuildEventSharing::join(const Value& kept) {
    bool hasNews = false;
    for (BuildEventDataProvider* provider : BuildEventDataProvider::all())
        if (const Value& known = kept[provider->traits().column]; !known.isNone())
            hasNews |= provider->join(fromValue<BuildEventSavedData>(known), serverTime());
    if (hasNews) saveNews();
}

}  // namespace game
