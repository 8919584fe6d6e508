/*
 * Fills four pages of developer buttons that act on the expedition through theExpedition(). Steps
 * on a run go through change, which saves the result and brings the timer up to date; steps on the
 * lives write to the saved record directly, so their buttons save and announce the change
 * themselves. The welcome and locked dialogs first pass through fetchHouse, while buttons that
 * need a running level or the house screen test for it when pressed and do nothing without it.
 * Dates are reckoned from the device's clock, the same one by which the run is judged.
 */
#include "game/events/expedition/ExpeditionCheatDialog.h"

#include "core/DateText.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/events/common/EventIcon.h"  // tellThatItIsLoading
#include "game/events/expedition/ExpeditionAvatarDataProvider.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/dialogs/ExpeditionEndedDialog.h"
#include "game/events/expedition/house/ExpeditionLocationScreen.h"
#include "game/events/expedition/level/ExpeditionLevels.h"
#include "game/events/expedition/map/ExpeditionGreetings.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/Log.h"
#include "game/play/dialogs/CompleteDialog.h"

namespace game {

namespace {

constexpr uint32_t ORANGE = 0xFF5500, YELLOW = 0xFFFF00;

Date inSeconds(double seconds) { return deviceTime() + 1s * seconds; }
// Together with inSeconds this dates a beginning so that its term runs out shortly:
// earlier(inSeconds(10), 2) lies 1 hour, 59 minutes and 50 seconds back, so a term of two hours
// has ten seconds left.
Date earlier(Date date, double hours) { return date - 1h * hours; }

void begin() { theExpedition()->change(&ExpeditionRun::begin); }

void tellState() {
    // A copy for one moment, so the dates and answers taken from it belong to the same instant.
    const ExpeditionRun run = theExpedition()->run();
    const auto date = [](Date date) { return toDateText(date); };
    Log::dev(join("Expedition: run ", run.progress.runsBegun, " in \"", theExpedition()->houseName(), "\" (",
                  run.progress.currentIterationId, "), last completed ",
                  run.progress.iterationCompleteDate.iterationId, ", from ",
                  date(run.progress.iterationStartDate), " to ", date(run.end()), ", the next one from ",
                  date(run.nextStart())));
    Log::showDevDialog(join("Active: ", run.isActive(), ", can begin the next: ", run.canBeginNext(),
                            ", can be welcomed: ", theExpedition()->canShowWelcomeDialog()));
}

/// The one that is due. While it is on its way this says so, and gives false.
bool fetchHouse() {
    // An empty name means that there is no next house. Nothing is fetched then, and the answer is
    // false with the same message as for a download.
    const std::string house = theExpedition()->nextHouseName();
    if (!house.empty()) theExpedition()->bundles()->fetch(house);
    // Asked after fetch, because the answer concerns the house that is due, and fetch is what
    // names it.
    const bool isThere = !house.empty() && theExpedition()->bundles()->areThere();
    if (!isThere) tellThatItIsLoading();
    return isThere;
}

/// A house with these rooms open; the place shows it when it is entered again.
void arrange(int squirrel, std::vector<int> open) {
    // Both fields are set in one step, so they are saved together. The old list of rooms is
    // replaced, not added to.
    theExpedition()->change([&](ExpeditionRun& run) {
        run.progress.squirrelLevelPosition = squirrel;
        run.progress.completedLevels = open;
    });
}

}  // namespace

void ExpeditionCheatDialog::createButtons() {
    // Without a house the steps behind these buttons have nothing to work on, so the page stays
    // empty.
    if (theExpedition()->config().houses().empty()) return;  // the studio has published none
    createSimpleCheatButton("startEvent", begin, ORANGE);
    createClosingButton("openLocation", [] { ExpeditionLevels::open(OwnLevels::ARRIVING); });
    addSeparator();
    createDialogButton(
        "time cheats", [] { return make<ExpeditionTimeCheatDialog>(); }, YELLOW);
    createDialogButton(
        "map cheats", [] { return make<ExpeditionMapCheatDialog>(); }, YELLOW);
    createDialogButton(
        "life cheats", [] { return make<ExpeditionLifeCheatDialog>(); }, YELLOW);
    addSeparator();
    createSimpleCheatButton("devLog", tellState, ORANGE);
    createSimpleCheatButton(
        "Reset Avatar", [] { make<ExpeditionAvatarDataProvider>()->removeAvatarReward(); }, YELLOW);
    addNewColumn();
    createDialogButtons();
}

/// A level can only be completed while one runs, and there is a card only of a house that is shown.
void ExpeditionCheatDialog::createDialogButtons() {
    // Looked up when a button is pressed, not when it is made, since the screen may have changed.
    // The cast gives null on another screen, and the buttons then leave the cheat dialog open.
    const auto place = [] {
        return dynamic_cast<ExpeditionLocationScreen*>(app()->screenManager->currentScreen.get());
    };
    createClosingButton("welcome", [] {
        if (fetchHouse()) showDialog<ExpeditionWelcomeDialog>(app());
    });
    createSimpleCheatButton("complete", [this] {
        if (!loc()) return;
        onClose();
        showDialog<CompleteDialog>(app());
    });
    createSimpleCheatButton("endTime", [=, this] {
        if (!place()) return;
        onClose();
        showDialog<ExpeditionEndedDialog>(app());
    });
    createSimpleCheatButton("share", [=, this] {
        if (!place()) return;
        onClose();
        place()->showCard(false);
    });
    createClosingButton("locked", [] {
        if (fetchHouse()) showDialog<ExpeditionLockedDialog>(app(), ExpeditionLockedDialog::BY_LEVEL);
    });
    addSeparator();
    addHouse("FROZEN", 0, 0x00DDFF);
    addHouse("LOST", 1, 0x66FF00);
    addHouse("DESERT", 2, 0xFFBB00);
    addHouse("CAVE", 3, 0xFFBB00);
    addHouse("UNDERWATER", 4, 0xFF00BB);
}

/// One that isn't configured becomes the first.
void ExpeditionCheatDialog::addHouse(std::string_view name, int id, uint32_t color) {
    createSimpleCheatButton(
        name,
        [=, this] {
            // A run has to exist before its house can be swapped, hence begin for a player who has
            // had none. The id is written after begin, so it prevails over the one begin chose.
            // With houses 0 to 2 configured, id 1 is kept and id 4 becomes 0.
            theExpedition()->change([=](ExpeditionRun& run) {
                if (!run.hasEverBegun()) run.begin();
                run.progress.currentIterationId = theExpedition()->config().house(id) ? id : 0;
            });
            // Comes after the change, so that the refresh already sees the new house.
            theExpedition()->refreshEventDataFromConfig();
            onClose();
            fetchHouse();
        },
        color);
}

void ExpeditionTimeCheatDialog::createButtons() {
    // The steps are plain function pointers and can capture nothing; whatever they need they ask
    // of theExpedition(). The button copies the pointer, because it outlives this function.
    const auto add = [this](std::string_view text, void (*step)(ExpeditionRun&)) {
        createSimpleCheatButton(text, [step] { theExpedition()->change(step); });
    };
    add("start now", [](ExpeditionRun& run) { run.progress.iterationStartDate = deviceTime(); });
    add("finish iteration", [](ExpeditionRun& run) { run.finish(); });
    add("setWelcomeTimeDelay",
        [](ExpeditionRun& run) { run.progress.welcomeLastDate = earlier(deviceTime(), 4); });
    addSeparator();
    // The start is moved rather than the end, which isn't stored. With a duration of 48 hours the
    // run is dated 47 hours, 59 minutes and 50 seconds back.
    add("10s.BeforeEnd", [](ExpeditionRun& run) {
        run.progress.iterationStartDate = earlier(inSeconds(10), theExpedition()->config().times.duration);
    });
    // The run is finished first, and the date is written afterwards so that it has the last word.
    // With a delay of 24 hours the completion lies 23 hours, 59 minutes and 50 seconds back.
    add("10s.ToNewIteration", [](ExpeditionRun& run) {
        run.finish();
        run.progress.iterationCompleteDate.completeDate =
            earlier(inSeconds(10), theExpedition()->config().times.delay);
    });
    addNewColumn();
    add("clear all progress", [](ExpeditionRun& run) { run.clear(); });
    add("clear iteration progress", [](ExpeditionRun& run) { run.clearHouse(); });
}

void ExpeditionMapCheatDialog::createButtons() {
    createSimpleCheatButton("open to chest", [] { arrange(18, {4, 8, 12, 16, 17, 18}); });
    createSimpleCheatButton("open to gifts", [] { arrange(18, {1, 2, 4, 5, 7, 8, 10, 13, 15, 18}); });
    // Of the numbers 1 to 19 only 3 is left out. The squirrel is put at 17, though 18 and 19 are
    // open too.
    createSimpleCheatButton("openAllButOne", [] {
        arrange(17, {1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19});
    });
}

void ExpeditionLifeCheatDialog::createButtons() {
    constexpr int HALF_AN_HOUR = 30;
    // The record is changed behind the back of lives(), which works on the same saved.life. So it
    // has to be saved here, and changed dispatched by hand, or what listens to the lives would go
    // on showing the old state.
    const auto add = [this](std::string_view text, void (*change)(LivesRecord&), uint32_t color = ORANGE) {
        createSimpleCheatButton(
            text,
            [change] {
                change(theExpedition()->saved.life);
                theExpedition()->save();
                theExpedition()->lives()->changed.dispatch();
            },
            color);
    };
    createSimpleCheatButton(
        "set unlim", [] { theExpedition()->lives()->addUnlimited(HALF_AN_HOUR); }, ORANGE);
    add(
        "remove unlim", [](LivesRecord& life) { life.unlimitedSince = life.unlimitedLength = 0; }, YELLOW);
    addSeparator();
    createSimpleCheatButton(
        "reserve live", [] { theExpedition()->lives()->reserve(); }, ORANGE);
    // The whole record is replaced, so unlimited time goes back to its default as well. Restoring
    // counts from now.
    add("life 0",
        [](LivesRecord& life) { life = {.lives = 0, .restoringSince = deviceTime().milliseconds}; });
    add("life full", [](LivesRecord& life) { life = {}; });
    // Leaves the number of lives as it is, so press it after "life 0" to watch one come back. If a
    // life takes half an hour, restoring is dated 29 minutes and 50 seconds back.
    add("restore10Sec", [](LivesRecord& life) {
        life.restoringSince = earlier(inSeconds(10), theExpedition()->config().attemptsRestore).milliseconds;
    });
}

}  // namespace game
