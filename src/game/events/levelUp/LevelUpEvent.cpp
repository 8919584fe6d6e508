#include "game/calendar/Events.h"
#include "game/events/levelUp/LevelUpArt.h"
#include "game/events/levelUp/LevelUpCheatDialog.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/levelUp/dialogs/LevelUpDialogs.h"
#include "game/events/levelUp/strip/LevelUpMapButton.h"
#include "game/events/levelUp/strip/LevelUpMapElement.h"

namespace game {

namespace {

LevelUpManager* levelUpChest() { return LevelUpManager::getInstance(); }

QuickView* createChestButton(IconColumn&) {
    return LevelUpMapButton::isDue() ? make<LevelUpMapButton>() : nullptr;
}

/// What was reached stands until the player has come there: then it flies away, before he is told more.
bool leaveReached(Owner& map, Callback<> done) {
    constexpr double FLIGHT = 0.6;
    const int state = levelUpChest()->state();
    if (state != LevelUpData::CHEST_REACHED && state != LevelUpData::KEY_REACHED) return false;
    levelUpChest()->arrive();
    map.after(FLIGHT, done);
    return true;
}

template <LevelUpData::State REACHED, LevelUpData::State DUE>
bool isDue() {
    return levelUpChest()->state() == DUE || levelUpChest()->state() == REACHED;
}

/// Who begins on the map hasn't walked to what he has reached.
template <typename Dialog, LevelUpData::State REACHED, LevelUpData::State DUE>
bool tryToShow(Owner& map) {
    if (!isDue<REACHED, DUE>()) return false;
    levelUpChest()->arrive();
    return showDialog<Dialog>(&map);
}

bool tryToWelcome(Owner& map) {
    return levelUpChest()->canShowWelcomeDialog() && showDialog<LevelUpWelcomeDialog>(&map);
}

/// There may be no time left for the key, or no place.
bool tryToShowKey(Owner& map) {
    if (!isDue<LevelUpData::CHEST_REACHED, LevelUpData::KEY_TO_FIND>()) return false;
    levelUpChest()->arrive();
    if (levelUpChest()->keyLevel() > 0 && levelUpChest()->timeForKeyEnd() > 0ms)
        return showDialog<LevelUpFindKeyDialog>(&map);
    levelUpChest()->keyFindDialogShowed();
    if (levelUpChest()->state() == LevelUpData::TO_BE_OPENED) return showDialog<LevelUpChestOpenDialog>(&map);
    return showDialog<LevelUpKeyGoneDialog>(&map);
}

}  // namespace

Event levelUpEvent() {
    using enum LevelUpData::State;
    return {.name = "levelUp",
            .manager = the<LevelUpManager>,
            .art = {{LevelUpArt::mapSet, Event::Art::MAP}},
            .icons = {{LevelUpMapButton::PLACE, createChestButton}},
            .dialogs = {{"levelUpKeyLost", tryToShow<LevelUpKeyGoneDialog, LOSS_TO_TELL, LOSS_TO_TELL>},
                        {"levelUpOpenChest", tryToShow<LevelUpChestOpenDialog, KEY_REACHED, TO_BE_OPENED>,
                         isDue<KEY_REACHED, TO_BE_OPENED>},
                        {"levelUpFindKey", tryToShowKey, isDue<CHEST_REACHED, KEY_TO_FIND>},
                        {"levelUpWelcome", tryToWelcome}},
            .onStrip = [](ScrollElement&) -> Ref<View> { return make<LevelUpMapElement>(); },
            .onArrival = leaveReached,
            .win = {[](bool isNew) { return levelUpChest()->noteWin(isNew); },
                    [](const Value& note) { levelUpChest()->bookWin(note); }},
            .nameInAnalytics = [] { return std::string(levelUpChest()->IsEventReady() ? "level_up" : ""); },
            .cheats = {{"LevelUp", makes<LevelUpCheatDialog>}}};
}

}  // namespace game
