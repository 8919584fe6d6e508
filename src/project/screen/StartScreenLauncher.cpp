/*
 * Decides which screen the game opens with, by the deep link and the policy.
 */
#include "project/screen/StartScreenLauncher.h"

#include "project/app/Application.h"
#include "project/app/CommonLoad.h"
#include "project/managers/DeepLinkManager.h"
#include "project/screen/mainMenu/MainMenu.h"
#include "project/specialEvents/halloween/BuildEventFacade.h"
#include "teskFramework/interfaces/IPrivacyManager.h"

namespace game {

namespace {

void openBuildEvent() {
    CommonLoad::whenUIIsLoaded(on<&BuildEventFacade::handleDeepLink>(BuildEventFacade::getInstance()));
}

}  // namespace

void StartScreenLauncher::startScreen(bool) {
    Application* app = Application::instance();
    const bool isForBuildEvent =
        DeepLinkManager::getInstance()->extractEventScreenName() == ScreenNames::BUILD_EVENT;
    // The build event opens directly only if the policy is accepted. Otherwise the main menu comes
    // first, and accepting the policy there leads on to the event; without such a link the player
    // stays in the menu.
    if (isForBuildEvent && app->privacyManager->isPolicyAccepted()) return openBuildEvent();
    app->changeScreen(make<MainMenu>());  // it also has room for the question about the policy
    if (isForBuildEvent) app->privacyManager->acceptedPPEvent.listenOnce(on(app, openBuildEvent));
}

}  // namespace game
