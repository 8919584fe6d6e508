/*
 * Decides what the race puts on the map: its icon, the welcome, the leagues or the table. The
 * welcome is the gate, as both the icon and the news of a running race wait for
 * wasWelcomeDialogShown. A tap by a player with points and the automatic opening both lead to
 * showMainDialogWithData(), which needs the standings before it can open the table.
 */
#include "game/events/competition/dialogs/CompetitionOnMap.h"

#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/tools/Clocks.h"

namespace game {

namespace {

/// When there is no table to show, the dialogs behind it have their turn.
void letOthersShow() {
    if (Screen* map = EventMap::get().screen()) map->startShowDialogsFromQueue();
}

// A place of 0 counts as news by itself, so a player with points gets the table even when both
// needToShow flags are down.
bool isTableNews() {
    const CompetitionProgressData& progress = CompetitionManager::progressData();
    return theRace()->isEventAvailableAndAtlasReady() && progress.wasWelcomeDialogShown &&
           progress.grabbedCount > 0 &&
           (theRace()->needToShowLeadersByPlace || theRace()->needToShowLeadersBySession ||
            progress.currentPlace == 0);
}

class CompetitionIcon : public EventIcon {
public:
    // The end is worked out once, on the device's clock: with two hours left at 10:00 it stays
    // 12:00, however often face() is asked.
    CompetitionIcon()
        : EventIcon("competition"),
          _look(RaceLook::current()),
          _end(deviceTime() + theRace()->run().getTimeBeforeEnd()) {}

private:
    EventFace face() const override {
        constexpr Point MIDDLE{110, 104};
        EventFace face{.place = MIDDLE};
        // Until the marks' library is there, the face goes out without a picture, but still with
        // its time.
        if (LibraryFrondel* library = eventLibrary(_look.marksArt())) {
            face.picture = _look.icon;
            face.library = library;
        }
        if (isServerTimeKnown()) {
            face.end = _end;
        } else {
            face.state = EventFace::OFFLINE;
            face.words = "----";
        }
        return face;
    }

    void onTap() override {
        if (CompetitionManager::progressData().grabbedCount <= 0) {
            showDialog<CompetitionWelcomeDialog>(this);
            return;
        }
        // The hold goes by the timer and not by the answer, so it is released even if no standings
        // come.
        const Ref<OwnedHold> question = own(hold());
        after(1, [question] { question->dispose(); });
        theRace()->showMainDialogWithData(tied([this] { showDialog<NoInternetDialog>(this); }));
    }

    const RaceLook& _look;
    Date _end;
};

}  // namespace

QuickView* CompetitionOnMap::createIcon(IconColumn&) {
    const bool isShown = theRace()->isEventAvailableAndAtlasReady() &&
                         CompetitionManager::progressData().wasWelcomeDialogShown;
    return isShown ? make<CompetitionIcon>().get() : nullptr;
}

bool CompetitionOnMap::tryToShowWelcome(Owner& map) {
    return theRace()->isEventAvailableAndAtlasReady() &&
           !CompetitionManager::progressData().wasWelcomeDialogShown &&
           showDialog<CompetitionWelcomeDialog>(&map);
}

/// A last table, too, has to be asked for, and that takes the server's time.
bool CompetitionOnMap::tryToShowTable(Owner& map) {
    const bool hasEnded = theRace()->run().isEventEnded();
    // An ended race passes without its points, welcome or pictures being checked; a running one
    // needs isTableNews().
    if (!isServerTimeKnown() || !(hasEnded || isTableNews())) return false;
    if (!hasEnded && !CompetitionManager::progressData().leaguesDialogShown)
        return showDialog<CompetitionLeaguesDialog>(&map);
    // True means here only that the table was asked for. If that fails, letOthersShow() starts the
    // map's queue again.
    theRace()->showMainDialogWithData(on(&map, letOthersShow));
    return true;
}

bool CompetitionOnMap::isTableKnown() {
    return !theRace()->needToShowLeadersByPlace && !theRace()->needToShowLeadersBySession;
}

}  // namespace game
