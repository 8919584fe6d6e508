#include "game/events/competition/CompetitionCheatDialog.h"

#include "game/app/AppData.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/CompetitionSaveData.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/PrizeDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/table/CompetitionMainDialog.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void CompetitionCheatDialog::createButtons() {
    constexpr double BEFORE_END = 15'000;
    CompetitionManager* race = CompetitionManager::getInstance();
    const auto button = [this](std::string_view text, auto act) { createSimpleCheatButton(text, act); };
    for (const std::string_view kind : {CompetitionEventType::SLIME, CompetitionEventType::HUSKY})
        createDialogButton(join(kind, " dialogs"), [kind]() -> Ref<Dialog> {
            return make<CompetitionDialogsCheatDialog>(RaceLook::of(kind));
        });
    addSeparator();
    button("activateIteration", [race] { race->activateIteration(); });
    button("resetIterCounter", [] {
        CompetitionManager::progressData().iterationsCounter = 0;
        appData()->write();
    });
    button("finish race", [race] { race->settleUnseen(); });
    button("devLog", tell);
    button("50 levels rndStars", [this] { winLevels(false); });
    button("50 levels 3Stars", [this] { winLevels(true); });
    button("ResWelcome", [] {
        CompetitionManager::progressData().wasWelcomeDialogShown = false;
        appData()->write();
    });
    addNewColumn();
    button("clearProgressSaves", [race] { race->clearSave(); });
    button("clearAllSaves", [race] { race->clearAllSave(); });
    for (const int points : {1, 10, 100})
        button(join("collected + ", points), [race, points] {
            race->addGrabbedResource(CompetitionManager::progressData().currentIterationId, points);
        });
    addSeparator();
    const auto setTime = [race](double fromEnd) {
        if (const auto* running = race->config()) race->PresetTime = running->endAt.milliseconds + fromEnd;
        race->refreshEventDataFromConfig();
    };
    button("EventEndAfter15sec", [setTime] { setTime(-BEFORE_END); });
    button("TimeEventEnd", [setTime] { setTime(0); });
    button("setNow", [race] { race->PresetTime = -1; });
}

void CompetitionCheatDialog::tell() {
    const CompetitionProgressData& progress = CompetitionManager::progressData();
    const CompetitionManager* race = CompetitionManager::getInstance();
    Log::showDevDialog(join("Race ", progress.currentIterationId, ", ", race->eventType(), ", points ",
                            progress.grabbedCount, ", league ", progress.currentLeague, ", piece ",
                            race->getElementId(), race->isEventEnded() ? ", over" : ""));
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
        const CompetitionPlayers& known = CompetitionManager::getInstance()->cloud()->leaders().players;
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
