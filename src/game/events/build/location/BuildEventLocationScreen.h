#pragma once
#include "game/calendar/OwnLevels.h"
#include "game/kit/screens/Screen.h"
#include "game/names/ArtName.h"

namespace game {

class BuildActionButtons;
class BuildEventCurrencyCounter;
class BuildEventProgressBar;
class BuildEventUpgradeLocation;
class BuildTutorialsManager;
class DiamondsCounterController;

/// The home of a build event: the place with all that the player has mended, and the way into its levels.
///
/// One thing happens at a time: whatever runs holds `dialogsQueueLock`. Meanwhile nobody leaves, buys, or
/// opens a dialog. Afterwards `goOn` gives the next its turn.
class BuildEventLocationScreen : public Screen {
public:
    explicit BuildEventLocationScreen(OwnLevels::Visit visit = OwnLevels::ARRIVING);

    GameMode::Mode gameMode() const override { return _mode; }
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    std::vector<ResourceLoadLibrary> setsOfViews() override;
    void add() override;

    bool isBusy() const { return dialogsQueueLock.isHeld(); }
    void goOn();

    // For what runs here.
    BuildEventUpgradeLocation* upgradeLocation() const { return _things; }
    BuildEventCurrencyCounter* currency() const { return _currency; }
    BuildActionButtons* buttons() const { return _buttons; }
    /// Nothing with cards, and when all is done.
    BuildEventProgressBar* progressBar() const { return _bar; }
    enum Parts { BUTTONS_AND_COUNTERS, ALL };
    void showInterface(bool isShown, Parts parts = BUTTONS_AND_COUNTERS);

    /// How the logs call a photo, when it is shown and when it is shared.
    struct PhotoNames {
        std::string shown, shared;
    };
    void takePhoto(const PhotoNames& names, Point offset, Callback<> done);
    void showLivesDialog();
    void buy(int objectId);

private:
    BackgroundData backgroundData() const override;
    void createBackGround() override;
    void createThings();
    void createInterface();
    Group* addRoundButton(PictureName back, PictureName icon, Point place, std::string_view name,
                          Callback<> act);
    void playMusic();
    void onRemoveDialog(Dialog* dialog) override;
    void countArriving();
    bool sayFarewellWhenAllIsSpent();

    void onUpgrade();
    void onPlay();
    void onPhoto();
    void onBack();
    void onHowToPlay();
    void takeBackKey();

    const GameMode::Mode _mode;
    const OwnLevels::Visit _visit;
    Ref<Group> _interface;
    Ref<BuildEventUpgradeLocation> _things;
    Ref<BuildEventCurrencyCounter> _currency;
    Ref<BuildActionButtons> _buttons;
    Ref<BuildEventProgressBar> _bar;
    Ref<DiamondsCounterController> _diamonds;
    Ref<BuildTutorialsManager> _lessons;
    Hold _start;
};

}  // namespace game
