#include "game/events/competition/CompetitionCheatDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/PrizeDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/events/competition/level/CompetitionLevelManager.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/events/competition/table/CompetitionMainDialog.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"
#include "game/levels/files/LevelsConfigVO.h"
#include "game/levels/files/LevelsManager.h"

namespace game {

void CompetitionCheatDialog::createButtons() {
    const auto button = [this](std::string_view text, auto act) { createSimpleCheatButton(text, act); };
    for (const std::string_view kind : {CompetitionEventType::SLIME, CompetitionEventType::HUSKY})
        createDialogButton(join(kind, " dialogs"), [kind]() -> Ref<Dialog> {
            return make<CompetitionDialogsCheatDialog>(RaceLook::of(kind));
        });
    addSeparator();
    button("elementForGrab", tellTarget);
    button("activateIteration", [] { theRace()->activateIteration(); });
    button("resetIterCounter", [] {
        CompetitionManager::progressData().iterationsCounter = 0;
        appData()->write();
    });
    button("finish race", [] { theRace()->settleUnseen(); });
    button("devLog", tell);
    createSimpleCheatButton(
        "Competition logs", [] { theRace()->areLogsShown = !theRace()->areLogsShown; },
        theRace()->areLogsShown ? COLOR_ON : COLOR_OFF);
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
    const auto setTime = [](Span beforeEnd) {
        if (const auto* running = theRace()->run().config())
            theRace()->PresetTime = running->endAt - beforeEnd;
        theRace()->refreshEventDataFromConfig();
    };
    button("EventEndAfter15sec", [setTime] { setTime(15s); });
    button("TimeEventEnd", [setTime] { setTime(0s); });
    button("setNow", [] { theRace()->PresetTime.reset(); });
    button("50 levels rndStars", [this] { winLevels(false); });
    button("50 levels 3Stars", [this] { winLevels(true); });
}

/// Of the next level.
void CompetitionCheatDialog::tellTarget() {
    const int next = appData()->maxDoneLevel() + 1;
    const auto tell = [next](const LevelAnswer& answer) {
        const RaceRun race = theRace()->run();
        const bool isThere =
            answer.level && CompetitionLevelManager::isHaveElementToGrab(next, *answer.level);
        Log::showDevDialog(join("-------Element for grab-------\n- id:", race.getElementId(),
                                "\n- maxDone:", next, "\n- elementAvailable:", isThere,
                                "\n- canActivate:", isThere && race.canJoin()));
    };
    app()->levelsManager->getLevelDataByNumAndPack({std::string(LevelsConfigVO::MAIN_PACK), next},
                                                   on(app(), tell));
}

void CompetitionCheatDialog::tell() {
    Log::showDevDialog(
        join("-------- Competition ------\ngrabbed:", CompetitionManager::progressData().grabbedCount,
             "\nStatus:", theRace()->run().hasJoined(), "\n----------------------"));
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
