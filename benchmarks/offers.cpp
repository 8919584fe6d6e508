#include "benchmarks/RunningGame.h"
#include "core/DateText.h"
#include "game/app/AppData.h"
#include "game/events/common/SpecialEventsManager.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"
#include "game/events/endlessOffer/dialog/EndlessOfferMainDialog.h"
#include "game/events/fortuneWheel/FortuneWheelManager.h"
#include "game/events/fortuneWheel/dialog/FortuneWheelDialog.h"
#include "game/kit/texts/Language.h"
#include "game/map/LevelPack.h"
#include "game/map/dialogs/MapDialogs.h"
#include "platform/desktop/ScratchFolder.h"

namespace bench {

namespace {

EndlessOfferFeatureManager* machine() { return EndlessOfferFeatureManager::getInstance(); }

void turnWheel(player::Player& you) {
    FortuneWheelManager::getInstance()->change(
        [](FortuneSavedData& player) { player.isTutorialShowed = true; });
    FortuneWheelManager::addSpins<FortuneWheelData::WOOD>(1);
    showDialog<FortuneWheelDialog>(app());
    you.wait(2);
    you.tap("spin");
    you.wait(0.5);
    print("offers.wheel", median(120, playFrame), "ms");
}

/// The first step is free. Its card goes when the gifts have been tapped away, and the others move up.
void moveCards(player::Player& you) {
    EndlessOfferMainDialog::open(app(), EndlessOfferMainDialog::BY_PLAYER);
    you.wait(2);
    you.tap("step 1");
    you.waitFor(getText("tap_to_continue"));
    you.wait(1);
    you.tap({768, 1000});
    you.wait(1);
    print("offers.cards", median(120, playFrame), "ms");
}

}  // namespace

/// The turning wheel, and the cards of the machine of presents as they move, beside the map at rest.
void offers() {
    const platform::ScratchFolder folder;
    RunningGame game(folder.path(), parseDateText("2026-12-01T20:00").milliseconds);  // the machine runs
    const auto beOnMap = [&game] {
        game.play([](player::Player&) { app()->changeScreen(make<LevelPack>()); });
        game.waitForScreen();
        game.play([](player::Player& you) { you.wait(2); });
    };
    game.waitForScreen();
    game.agreeToPrivacyNotice();
    game.play([&game](player::Player&) {
        appData()->setMaxDoneLevel(40);
        for (MapDialog& row : MapDialogs::all()) row.tryToShow = {};
        app()->eventsManager->refreshData();
        game.waitUntil("The machine", [] {
            machine()->refreshEventDataFromConfig();
            return machine()->IsEventReady() && !machine()->uiSet().atlasPath.empty();
        });
    });
    beOnMap();
    game.play([](player::Player&) { print("offers.map", median(120, playFrame), "ms"); });
    game.play(turnWheel);
    beOnMap();
    game.play(moveCards);
}

}  // namespace bench
