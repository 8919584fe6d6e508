#include "game/events/competition/dialogs/CompetitionOnMap.h"

#include "game/app/Application.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/events/competition/race/RaceProgress.h"
#include "game/kit/dialogs/NoInternetDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

CompetitionManager* race() { return CompetitionManager::getInstance(); }

/// What waits behind the table comes without it.
void letOthersShow() {
    if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK))
        app()->screenManager->currentScreen->startShowDialogsFromQueue();
}

class CompetitionIcon : public EventIcon {
public:
    CompetitionIcon()
        : EventIcon("competition"),
          _look(RaceLook::current()),
          _end{TimeUtils::now().milliseconds + race()->getTimeBeforeEnd()} {}

private:
    EventFace face() const override {
        constexpr Point MIDDLE{110, 104};
        EventFace face{.place = MIDDLE};
        if (LibraryFrondel* library = eventLibrary(_look.marksArt())) {
            face.picture = _look.icon;
            face.library = library;
        }
        if (race()->isTimeKnown()) {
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
        const Ref<OwnedHold> question = own(hold());
        after(1, [question] { question->dispose(); });
        race()->showMainDialogWithData(tied([this] { showDialog<NoInternetDialog>(this); }));
    }

    const RaceLook& _look;
    Date _end;
};

}  // namespace

QuickView* CompetitionOnMap::createIcon(IconColumn&) {
    const bool isShown =
        race()->isEventAvailableAndAtlasReady() && CompetitionManager::progressData().wasWelcomeDialogShown;
    return isShown ? make<CompetitionIcon>().get() : nullptr;
}

bool CompetitionOnMap::tryToShowWelcome(Owner& map) {
    return race()->isEventAvailableAndAtlasReady() &&
           !CompetitionManager::progressData().wasWelcomeDialogShown &&
           showDialog<CompetitionWelcomeDialog>(&map);
}

/// A last table, too, has to be asked for, and that takes the server's time.
bool CompetitionOnMap::tryToShowTable(Owner& map) {
    if (!race()->isTimeKnown() || !race()->shouldLeaderboardOpen()) return false;
    if (!race()->isEventEnded() && !CompetitionManager::progressData().leaguesDialogShown)
        return showDialog<CompetitionLeaguesDialog>(&map);
    race()->showMainDialogWithData(on(&map, letOthersShow));
    return true;
}

}  // namespace game
