/*
 * Shows a plain violet screen with a grid of buttons made from the columns it was given. add()
 * sets the background and the statistics up first, and the buttons follow when the UI's resources
 * are loaded. The screen also holds one gift bubble at most, which togglePopup() shows, hides and
 * frees.
 */
#include "game/cheats/screens/TestScreen.h"

#include "game/app/Application.h"
#include "game/cheats/windows/StatisticsOverlay.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/rewards/popup/ExpeditionPrizePopup.h"

namespace game {

namespace {

constexpr uint32_t VIOLET = 0x9664FF;  // nobody shall take it for a screen of the game
constexpr Point FIRST_TEST{330, 260};
constexpr double TEST_COLUMN = 440, TEST_ROW = 170, POPUP_TIME = 10;

}  // namespace

std::vector<ResourceLoadLibrary> TestScreen::getResourcesLibraryForDownload() {
    return {ResourceMapper::createInstalledLibrary(ResourceMapper::LEVEL_MAP), createResourceForBack()};
}

void TestScreen::add() {
    Screen::add();
    app()->levelMapAnimationLib = app()->resourceManager->getFrondelLibrary(ResourceMapper::LEVEL_MAP);
    createBackGround();
    _back->setColor(VIOLET);
    StatisticsOverlay::show();
    // The buttons need the UI's pictures, which may come later than this screen.
    CommonLoad::whenUIIsLoaded(tied(on<&TestScreen::createButtons>(this)));
}

// Fills column after column from the top: the first button is at 330, 260, the one below it at
// 330, 430, and the second column begins at 770, 260.
void TestScreen::createButtons() {
    Point place = FIRST_TEST;
    for (const CheatColumn& column : _columns) {
        for (const CheatRow& row : column) {
            // A row without a label makes no button but still takes its place, which leaves a gap
            // between groups.
            if (!row.label.empty())
                addChild(LargeButton::create(
                    BlueLargeButton,
                    {.x = place.x, .y = place.y, .text = row.label, .width = 400, .maxTextWidth = 340},
                    tied<ButtonBase*>([act = row.act] { act(); })));
            place.y += TEST_ROW;
        }
        place = {place.x + TEST_COLUMN, FIRST_TEST.y};
    }
}

void TestScreen::togglePopup(Point place, const CommonGiftsPopupFactory& factory,
                             const std::vector<GiftData>& gifts) {
    // The rows know nothing of the screen they are on, so it is looked up here. On any other
    // screen nothing happens.
    auto* screen = dynamic_cast<TestScreen*>(app()->screenManager->currentScreen.get());
    if (!screen) return;
    // This press only sends the bubble away. The member stays set until the hiding is over, so a
    // new bubble needs a further press after that.
    if (screen->_popup) return screen->_popup->startHideAnimation();
    screen->_popup = factory.createPrizePopup(gifts);
    screen->_popup->showDelay = POPUP_TIME;
    screen->_popup->setPosition(place);
    // The member is emptied before the bubble is freed, so it never points to a freed one, and the
    // next press makes a new bubble.
    screen->listen(screen->_popup->hideAnimationCompleted,
                   [screen] { free(std::exchange(screen->_popup, nullptr)); });
    screen->addChild(screen->_popup);
    screen->_popup->startShowAnimation();
}

}  // namespace game
