#pragma once
#include "game/calendar/OwnLevels.h"
#include "game/events/expedition/house/ExpeditionOpening.h"
#include "game/kit/screens/Screen.h"
#include "game/names/ArtName.h"

namespace game {

class DiamondsCounterController;
class ExpeditionBar;
class ExpeditionHouse;
class ExpeditionLessons;

/// The home of the expedition: the house under the ice, and the way into its levels.
///
/// One thing happens at a time: whatever runs holds `dialogsQueueLock`, and meanwhile nobody leaves or begins
/// a level. Afterwards `goOn` gives the next its turn.
class ExpeditionLocationScreen : public Screen {
public:
    explicit ExpeditionLocationScreen(OwnLevels::Visit visit = OwnLevels::ARRIVING);

    GameMode::Mode gameMode() const override { return GameMode::EXPEDITION_EVENT; }
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;

    bool isBusy() const { return dialogsQueueLock.isHeld(); }
    void goOn();
    /// The house as a card for friends. With its end comes the farewell.
    void showCard(bool isFarewell);

    // For what runs here.
    ExpeditionHouse* house() const { return _house; }
    ExpeditionBar* bar() const { return _bar; }

private:
    BackgroundData backgroundData() const override;
    void createHouse();
    void createInterface();
    void takeBackKey();
    void onRemoveDialog(Dialog* dialog) override;

    void open(ExpeditionOpening::What what);
    void arrive();
    void sayFarewell();
    void onBlockTapped(Object* house, int block);
    void onRoomTapped(Object* house, int room);
    void walk(std::vector<int> way, int goal, Callback<> done);
    void offerLevel(int block);
    void showLives();
    void onBack();

    const OwnLevels::Visit _visit;
    bool _hasArrived = false;
    Ref<ExpeditionHouse> _house;
    Ref<ExpeditionBar> _bar;
    Ref<ExpeditionLessons> _lessons;
};

}  // namespace game
