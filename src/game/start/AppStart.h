#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class Screen;

/// Makes all managers in their order, then leads the game from the first load to a screen that can be played.
class AppStart : public Controller {
public:
    void run();

private:
    // The order matters: later ones find the earlier ones.
    void createSoundAndHelpers();
    void openSavedState();
    void createBackend();
    void supplyAdverts();
    void createEvents();
    void createOffersAndPictures();
    void connectIfAccepted();
    void createLoopAndLayers();
    void createLevels();
    void startFirstLoad();
    void setUpAudio();
    void listenToScreenChanges();
    void supplyScreens();
    void openEditorDoors();
    void createManagersOfScreens();
    void showFirstBanner();
    void applyRemoteConfig();
    void startSession();
    void subscribeToConfigs();

    void onFirstLoaded();
    void onScreenChanging(Object* sender, Screen* incoming);
    void onScreenLoaded();
    void onScreenFailed();
    void waitForFirstGate();
    void enterResponsiveState();
    void onPolicyAccepted();
    void connectSocial();

    bool _isSessionCounted = false;  // a start with the policy accepted connects twice
};

}  // namespace game
