#include "game/events/travel/TravelEventCheatDialog.h"

#include "game/app/Application.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventPostcardDialog.h"
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/kit/screens/ScreenManager.h"

namespace game {

namespace {

TravelEventScreen* currentPlace() {
    return dynamic_cast<TravelEventScreen*>(app()->screenManager->currentScreen.get());
}

/// Shows what has changed.
void refreshScreen() {
    if (app()->screenManager->isOn(ScreenNames::LEVEL_PACK))
        app()->goToMap({}, false);
    else if (currentPlace())
        app()->changeScreen(make<TravelEventScreen>(currentPlace()->stay()));
}

}  // namespace

void TravelEventCheatDialog::createButtons() {
    createSimpleCheatButton("Clear event", [] {
        journey()->clear();
        refreshScreen();
    });
    createDialogButton("CahgeActiveLocation", makes<TravelChangeLocationDialog, Dialog>);
    if (const auto places = journey()->offered(); !places.empty()) {
        const TravelStay stay = places.front();
        createDialogButton("Welcome " + stay.code + " dialog",
                           [stay] { return make<TravelEventWelcomeDialog>(stay); });
        createClosingButton("Screen " + stay.code,
                            [stay] { app()->changeScreen(make<TravelEventScreen>(stay)); });
    }
    if (currentPlace()) createPlaceButtons();
}

void TravelEventCheatDialog::createPlaceButtons() {
    const TravelStay stay = currentPlace()->stay();
    const Place& place = *Place::find(stay.code);
    createDialogButton("Skip level dialog", [stay] {
        return make<TravelEventSkipLevelDialog>(stay, journey()->progressIn(stay).nextLevel());
    });
    const auto addWin = [&](std::string_view text, int level) {
        createSimpleCheatButton(text, [stay, level] {
            journey()->book({stay.code, stay.week, level});
            refreshScreen();
        });
    };
    addWin("1 box", OneLocationSavableData::MAX_LEVELS_COUNT);
    addWin("Open 4", OneLocationSavableData::MAX_LEVELS_COUNT - 1);
    addNewColumn();
    createDialogButton("OutOfTime", makes<TravelEventTimeOutDialog, Dialog>);
    createDialogButton("NoHaveTime", makes<TravelEventNoHaveTimeDialog, Dialog>);
    createSimpleCheatButton("Share Dialog", [&place] {
        const auto show = [&place](Texture* card) {
            if (card) showDialog<TravelEventPostcardDialog>(app(), place, card);
        };
        travelArt::loadPostcard(place, on(app(), show));
    });
    createDialogButton("Victory", [&place] { return make<TravelEventVictoryInfoDialog>(place); });
}

void TravelChangeLocationDialog::createButtons() {
    constexpr std::pair<const char*, int> DAYS[] = {{"GRH", 1},  {"EGY", 3},  {"COL", 5},
                                                    {"MEX", 8},  {"JPN", 12}, {"DEU", 15},
                                                    {"TZA", 17}, {"BRA", 22}, {"IND", 26}};
    for (const auto& [name, day] : DAYS)
        createSimpleCheatButton(name, [day] { journey()->timeOffset = days(day); });
    createSimpleCheatButton("clear", [] { journey()->timeOffset.reset(); });
}

}  // namespace game
