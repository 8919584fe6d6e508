/*
 * Describes the expedition to the rest of the game in one Event record: its manager, save, map
 * icon, dialogs, level hooks, gifts, reminders and cheats. The game reaches the event through
 * these entries, and what depends on the run is given as a function, because the run changes with
 * the clock long after the record is made. The small helpers above the record supply entries that
 * need more than a name.
 */
#include "game/app/Application.h"
#include "game/app/saves/SavedSlice.h"
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"
#include "game/events/expedition/ExpeditionCheatDialog.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/level/ExpeditionLevels.h"
#include "game/events/expedition/map/ExpeditionOnMap.h"
#include "game/events/expedition/names/expedition_ui.h"
#include "game/events/expedition/names/location.h"
#include "game/events/expedition/run/ExpeditionNotificationManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/effect/SimplePresent.h"

namespace game {

namespace {

/// Nothing where its pictures aren't loaded, as on the map.
Node* drawLives(int) {
    LibraryFrondel* library = expeditionLibrary();
    return library ? ImageUtil::createStaticMovie(expedition::pick1, library) : nullptr;
}

/// A gift that names no length has the usual one.
void addLives(int minutes) {
    constexpr int HALF_AN_HOUR = 30;
    // Zero stands for a gift without a length: 0 adds 30 minutes, 45 adds 45.
    theExpedition()->lives()->addUnlimited(minutes == 0 ? HALF_AN_HOUR : minutes);
}

// Two gifts from the same library, which differ in their type and in the three movies for opening,
// idling and closing.
std::vector<PresentLook> presents() {
    using namespace expedition;
    return {{.type = BoostersModel::EXPEDITION_PRESENT,
             .library = houseLibrary,
             .open = game_el4_open_1,
             .idle = game_el4_open_idle,
             .close = game_el4_ending},
            {.type = BoostersModel::EXPEDITION_FINAL_PRESENT,
             .library = houseLibrary,
             .open = present_open_1,
             .idle = present_open_idle,
             .close = present_ending}};
}

/// It lies in a store of its own, and goes with the rest of the save when a new player begins. At the very
/// first start there is none yet.
class ExpeditionRecord : public SavedSlice<AppData> {
public:
    ExpeditionRecord() : SavedSlice({}) {}
    // Goes through the manager, since that holds the progress in memory: emptying the store alone
    // would let the next save write the old run back.
    void clear() override {
        if (app()->eventsManager) theExpedition()->forget();
    }
};

}  // namespace

Event expeditionEvent() {
    // A dialog is urgent while a late run still owes something, and may wait while a run is
    // active. The name for analytics is empty unless the event is ready, which takes its art as
    // well as its configuration.
    return {
        .name = "expedition",
        .manager = the<ExpeditionManager>,
        .saved = {[]() -> IAppDataDriven* { return singleton<ExpeditionRecord>(); }},
        .icons = {{"expedition", ExpeditionOnMap::createIcon}},
        .dialogs = {{.place = "expedition",
                     .tryToShow = ExpeditionOnMap::tryToShowDialog,
                     .isUrgent = [] { return theExpedition()->hasToSettle(); },
                     .canWait = [] { return theExpedition()->run().isActive(); }}},
        .aroundLevel = makes<ExpeditionInLevelDialogs>,
        .win = {ExpeditionLevels::noteWin, ExpeditionLevels::bookWin},
        .onLoss = ExpeditionLevels::bookLoss,
        .levels = ExpeditionLevels::card(),
        .bonuses = {{.name = BlockFace::UNLIMITED_LIVES, .add = addLives, .createIcon = drawLives}},
        .presents = presents,
        .avatars = {makes<ExpeditionAvatarDataProvider>},
        .reminders = makes<ExpeditionNotificationManager>,
        .nameInAnalytics = [] { return std::string(theExpedition()->IsEventReady() ? "expedition" : ""); },
        .cheats = {{"Expedition", makes<ExpeditionCheatDialog>}}};
}

}  // namespace game
