#include "game/start/StartScreenLauncher.h"

#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/events/build/BuildEventFacade.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/menu/MainMenu.h"
#include "game/mobile/links/DeepLinkManager.h"
#include "game/profile/deletion/AccountDeletionRestartFlowController.h"

namespace game {

namespace {

void openBuildEvent() {
    CommonLoad::whenUIIsLoaded(on<&BuildEventFacade::handleDeepLink>(BuildEventFacade::getInstance()));
}

}  // namespace

/// Past the menu nobody would ask about an account that is to be deleted.
void StartScreenLauncher::startScreen(bool) {
    const bool isForBuildEvent =
        DeepLinkManager::getInstance()->extractEventScreenName() == ScreenNames::BUILD_EVENT &&
        !AccountDeletionRestartFlowController::isCompleteDeletionOrRestart();
    if (isForBuildEvent && app()->privacyManager->isPolicyAccepted()) return openBuildEvent();
    app()->changeScreen(make<MainMenu>());  // it also has room for the question about the policy
    if (isForBuildEvent) app()->privacyManager->acceptedPPEvent.listenOnce(on(app(), openBuildEvent));
}

}  // namespace game
