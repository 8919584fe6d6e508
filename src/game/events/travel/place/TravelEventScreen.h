#pragma once
#include "game/calendar/OwnLevels.h"
#include "game/events/travel/calendar/TravelEventData.h"
#include "game/kit/screens/Screen.h"

namespace game {

class LevelButtons;
class PlaceArrival;
class PlacePictures;
struct Place;

/// A place of the journey, where its five levels are played. A country has its title and its levels on
/// panels, a hill has them on the way up.
class TravelEventScreen : public Screen {
public:
    explicit TravelEventScreen(const TravelStay& stay, OwnLevels::Visit visit = OwnLevels::ARRIVING);

    GameMode::Mode gameMode() const override { return GameMode::TRAVEL_EVENT; }
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;
    void add() override;
    void destroy() override;
    void onDisableAds() override { layOut(); }

    const TravelStay& stay() const { return _stay; }

private:
    void createHill();
    void createCountry();
    void createHead();
    void createPanel();
    void createBackButton(double y);
    void layOut();
    void layOutHill();
    void layOutCountry();

    void arrive(int wokenLevel);
    void onTimeOver();
    void sayGoodbye();
    void leave();

    void onLevel(int level);
    void onSkip(int level);
    void onBack();
    void takeBackKey();

    const TravelStay _stay;
    const Place& _place;
    const OwnLevels::Visit _visit;
    Ref<Group> _hill;
    Ref<Group> _head, _foot;  // what hangs from the upper edge, and stands on the lower one
    Ref<Image> _ground;       // behind a country's pictures
    Ref<PlacePictures> _pictures;
    Ref<LevelButtons> _levels;
    Ref<PlaceArrival> _arrival;
    bool _isExpired = false;
};

}  // namespace game
