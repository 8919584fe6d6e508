#include "game/events/build/BuildEventCheatDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/calendar/Event.h"
#include "game/events/build/BuildEventFacade.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/dialogs/BuildPlaceDialogs.h"
#include "game/events/build/extension/BuildEventExtensionDialog.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/Clocks.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

constexpr uint32_t LIGHT_ORANGE = 0xFFCC88;

BuildEventData& progress() { return theBuildEvent()->eventData(); }

void openLocation() { BuildEventFacade::getInstance()->openLocation(OwnLevels::ARRIVING); }

void saveAndShow() {
    appData()->write();
    if (app()->screenManager->isOn(ScreenNames::BUILD_EVENT)) openLocation();
}

template <int AMOUNT>
void earn() {
    buildPurse()->earn(AMOUNT);
}

template <int LEVEL>
void winUpTo() {
    progress().maxDoneLevel = std::max(progress().maxDoneLevel, LEVEL);
}

void beginAnew() {
    BuildEventData fresh;
    fresh.isEventStarted = fresh.welcomeShown = true;
    fresh.timesBegunAnew = progress().timesBegunAnew + 1;
    fresh.firstStartDate = serverTime();
    progress() = fresh;
    appData()->levelsLoseData->resetLevelsLoseData(GameMode::BUILD_EVENT);
}

void finishAllThings() {
    constexpr int PRICE_OF_ALL = 2420;
    progress().addCurrency(PRICE_OF_ALL);
    for (const auto& thing : theBuildEvent()->content().objects)
        progress().raise(thing.id, thing.lastState());
    progress().isEventCompleted = true;
    progress().completeEventTime = serverTime().milliseconds;
}

void loseAllLives() {
    progress().lives = progress().reservedLives = 0;
    progress().restoringSince = serverTime().milliseconds;
}

}  // namespace

void BuildEventCheatDialog::createButtons() {
    if (!theBuildEvent()->isBundleResourcesReady()) return;  // there is no event to change
    createCurrencyButtons();
    addNewColumn();
    createDialogButtons();
    addNewColumn();
    createProgressButtons();
}

void BuildEventCheatDialog::addChange(std::string_view text, void (*act)(), uint32_t color) {
    createSimpleCheatButton(
        text,
        [this, act] {
            act();
            saveAndShow();
            onClose();
        },
        color);
}

void BuildEventCheatDialog::createCurrencyButtons() {
    addChange("+25 pumpkins", earn<25>);
    addChange("+100 pumpkins", earn<100>);
    addChange("+200 pumpkins", earn<200>);
    addChange("+500 pumpkins", earn<500>);
    addChange("clear pumpkins", [] { progress().currencyCount = progress().totalCurrency = 0; });
    addChange("clear progress", beginAnew);
    addChange("Lives 0", loseAllLives, LIGHT_ORANGE);
    addChange(
        "clearEnd", [] { progress().isFarewellShowed = false; }, LIGHT_ORANGE);
    addChange("animatePumpkins", earn<58>);
}

void BuildEventCheatDialog::createDialogButtons() {
    createDialogButton("Lives cheat", makes<BuildEventCheatLivesTime, Dialog>, LIGHT_ORANGE);
    createDialogButton("Extension", makes<BuildEventExtensionCheatDialog, Dialog>);
    createDialogButton("Welcome", [] { return make<BuildGreeting>(BuildGreeting::WELCOME); });
    createClosingButton("Complete", [] {
        if (loc()) loc()->complete();
    });
    createDialogButton("EndEvent", [] { return make<BuildGreeting>(BuildGreeting::FAREWELL); });
    createDialogButton("LockedEvent", [] { return make<BuildGreeting>(BuildGreeting::LOCKED); });
    createClosingButton("ShareDialog", [] {
        auto* place = dynamic_cast<BuildEventLocationScreen*>(app()->screenManager->currentScreen.get());
        if (place) place->takePhoto({}, {}, on(place, [place] { place->showInterface(true); }));
    });
    createClosingButton("ShareLockedDialog", [] { showShareLocked(app()); });
    createClosingButton("ToLocation", openLocation);
}

void BuildEventCheatDialog::createProgressButtons() {
    addChange("open +5 Levels", [] { progress().maxDoneLevel += 5; });
    addChange("open20level", winUpTo<20>);
    addChange("openPreLastLevel", [] {
        progress().maxDoneLevel =
            std::max(progress().maxDoneLevel, theBuildEvent()->config().totalLevels() - 1);
    });
    addChange("openForBuild", [] {
        winUpTo<20>();
        earn<5000>();
    });
    addChange("openAll", finishAllThings);
    addChange("CompleteTime", [] { progress().completeEventTime = (serverTime() - 4h).milliseconds; });
}

void BuildEventCheatLivesTime::createButtons() {
    for (const int minutes : {30, 60, 120})
        createSimpleCheatButton(join("unlimited +", minutes),
                                [minutes] { theBuildEvent()->lives()->addUnlimited(minutes); });
    createSimpleCheatButton("clear unlimited", [] {
        progress().unlimitedSince = progress().unlimitedLength = 0;
        appData()->write();
    });
    createSimpleCheatButton("lower lives time", [] {
        constexpr double MINUTE = 1.0 / 60;
        DecorEventDataProvider::getInstance()->saved.config.attemptsRestore = MINUTE;
        appData()->write();
    });
    createSimpleCheatButton("reNewLives", [this] {
        progress().lives = theBuildEvent()->lives()->rules().most;
        progress().reservedLives = 0;
        saveAndShow();
        onClose();
    });
}

void BuildEventCheatLivesTime::onRemove() {
    SpecialCheatDialog::onRemove();
    showDialog<BuildEventCheatDialog>(app());
}

void BuildEventExtensionCheatDialog::createButtons() {
    for (const char* version : {"1", "2", "3", "4"})
        createDialogButton(join("Offer ", version), [version]() -> Ref<Dialog> {
            BuildEventExtensionManager::saved() = {};
            theBuildExtension()->setExtensionData(
                *BuildEventExtensionData::of(join("kvl_decoroffer_extratime_v", version)));
            return make<BuildEventExtensionDialog>();
        });
    const auto addStart = [this](std::string_view text, int daysAgo) {
        createSimpleCheatButton(text, [daysAgo] {
            BuildEventExtensionManager::saved().offerStartDate = (serverTime() - days(daysAgo)).milliseconds;
            appData()->write();
        });
    };
    addStart("Start Offer", 0);
    addStart("Start -1 day", 1);
    createSimpleCheatButton("Clear Data", [] {
        BuildEventExtensionManager::saved() = {};
        appData()->write();
    });
}

void BuildEventForReviewer::begin() {
    constexpr int FAR_ENOUGH = 100;
    if (appData()->maxDoneLevel() < FAR_ENOUGH) appData()->setMaxDoneLevel(FAR_ENOUGH);
    theBuildEvent()->setEventStart();
    if (progress().isEventStarted) theBuildEvent()->setWelcomeShown();
}

void BuildEventForReviewer::offer(std::string_view product) {
    theBuildExtension()->setExtensionData(*BuildEventExtensionData::of(product));
    BuildEventExtensionManager::saved().offerStartDate = 0;
    if (theBuildEvent()->isBundleSmallResourcesReady())
        showDialog<BuildEventExtensionDialog>(app());
    else
        PurchaseManager::tryToPurchaseProduct(product);
}

}  // namespace game
