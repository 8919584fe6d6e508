#include "game/events/competition/CompetitionCheatDialog.h"

#include "game/app/AppData.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/PrizeDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/events/competition/table/CompetitionMainDialog.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void CompetitionCheatDialog::createButtons() {
    const auto button = [this](std::string_view text, auto act) { createSimpleCheatButton(text, act); };
    for (const std::string_view kind : {CompetitionEventType::SLIME, CompetitionEventType::HUSKY})
        createDialogButton(join(kind, " dialogs"), [kind]() -> Ref<Dialog> {
            return make<CompetitionDialogsCheatDialog>(RaceLook::of(kind));
        });
    addSeparator();
    button("activateIteration", [] { theRace()->activateIteration(); });
    button("resetIterCounter", [] {
        CompetitionManager::progressData().iterationsCounter = 0;
        appData()->write();
    });
    button("finish race", [] { theRace()->settleUnseen(); });
    button("devLog", tell);
    button("50 levels rndStars", [this] { winLevels(false); });
    button("50 levels 3Stars", [this] { winLevels(true); });
    button("ResWelcome", [] {
        CompetitionManager::progressData().wasWelcomeDialogShown = false;
        appData()->write();
    });
    addNewColumn();
    button("clearProgressSaves", [] {
        CompetitionManager::progressData() = {};
        appData()->write();
    });
    button("clearAllSaves", [] {
        competitionData() = {};
        appData()->write();
    });
    for (const int points : {1, 10, 100})
        button(join("collected + ", points), [points] {
            theRace()->addGrabbedResource(CompetitionManager::progressData().currentIterationId, points);
        });
    addSeparator();
    const auto setTime = [](Span beforeEnd) {
        if (const auto* running = theRace()->run().config())
            theRace()->PresetTime = running->endAt - beforeEnd;
        theRace()->refreshEventDataFromConfig();
    };
    button("EventEndAfter15sec", [setTime] { setTime(15s); });
    button("TimeEventEnd", [setTime] { setTime(0s); });
    button("setNow", [] { theRace()->PresetTime.reset(); });
    createSimpleCheatButton(
        "Competition logs", [] { theRace()->areLogsShown = !theRace()->areLogsShown; },
        theRace()->areLogsShown ? COLOR_ON : COLOR_OFF);
}

void CompetitionCheatDialog::tell() {
    const CompetitionProgressData& progress = CompetitionManager::progressData();
    const RaceRun race = theRace()->run();
    Log::showDevDialog(join("Race ", progress.currentIterationId, ", ", race.eventType(), ", points ",
                            progress.grabbedCount, ", league ", progress.currentLeague, ", piece ",
                            race.getElementId(), race.isEventEnded() ? ", over" : ""));
}

void CompetitionCheatDialog::winLevels(bool hasAllStars) {
    constexpr int LEVELS = 50, ALL_STARS = 3;
    appData()->setMaxDoneLevel(LEVELS);
    for (int& stars : std::span(appData()->stars).first(LEVELS))
        stars = hasAllStars ? ALL_STARS : MathUtils::getRandomInt(0, ALL_STARS);
    appData()->write();
    onClose();
}

void CompetitionDialogsCheatDialog::createButtons() {
    const RaceLook& look = _look;
    const auto button = [this](std::string_view text, auto create) { createDialogButton(text, create); };
    button("welcomeDialog", [&look]() -> Ref<Dialog> { return make<CompetitionWelcomeDialog>(look); });
    button("mainDialog", [&look]() -> Ref<Dialog> {
        const CompetitionPlayers& known = theRace()->cloud()->leaders().players;
        return CompetitionMainDialog::create(
            look, known.empty() ? CompetitionMainDialog::generateTestData() : known);
    });
    createSimpleCheatButton("howToPlayDialog", [this, &look] {
        forceClose();
        showRulesOfRace(look);
    });
    for (int chest = 0; chest < 4; ++chest)
        button(join("prizeDialog", chest), [&look, chest]() -> Ref<Dialog> {
            return make<CompetitionPrizeDialog>(look, chest, nullptr);
        });
    button("leaguesDialog", [&look]() -> Ref<Dialog> { return make<CompetitionLeaguesDialog>(look); });
}

}  // namespace game
