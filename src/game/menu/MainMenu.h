#pragma once
#include "game/kit/screens/Screen.h"
#include "game/menu/ButtonsGroupA.h"
#include "game/menu/FTUEAutoStartLevelScreenController.h"
#include "game/menu/MainMenuGraphics.h"

namespace game {

/// The title screen. Its music begins, its figures move, and Play leads on: to the story, to the level that
/// waits for a new player, or to the map. It does without the interface's pictures, so that it comes soon;
/// they load behind the next curtain, or when a dialog needs them.
///
/// Nothing can be begun before the player has accepted the privacy policy, or while a deletion of the account
/// is to be settled.
class MainMenu : public Screen {
public:
    MainMenu() : Screen(ScreenNames::MAIN_MENU) {}

    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void destroy() override;

    /// Lets the curtain that closes wait until the interface is there, which any other screen needs.
    static void loadUIBehindGate();

private:
    void createButtons();
    void playMusic();

    void waitForPolicy();
    void onAcceptedPP();
    void settleAccountDeletion();
    void offerUpdate();
    void startUpdateFlow();

    /// Answers a tap with its sound, and says whether more may follow.
    bool acceptTouch();

    void onPlayGameTouched();
    void startGame();
    void onShowStory();
    void leaveFor(Screen* screen);
    void onSupportTouched();
    void openSupportDialog();

    Ref<MainMenuGraphics> _graphics;
    Ref<ButtonsGroupA> _buttons;
    Ref<FTUEAutoStartLevelScreenController> _autoStart;
    bool _isUpdateWaiting = false;  // for the acceptance of the policy
};

}  // namespace game
