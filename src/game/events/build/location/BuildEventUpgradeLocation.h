#pragma once
#include <map>

#include "game/events/build/location/BuildEventUpgradeElement.h"
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/kit/views/QuickView.h"

namespace game {

class BuildPopUp;

/// All things of the place, around its middle. They share numbered layers: the lights of one lie under all
/// the others.
class BuildEventUpgradeLocation : public QuickView {
public:
    /// A card was tapped that can be opened.
    EventSender<int> cardTapped{this};

    /// As they are now; where they are in the location's set, there are none.
    static std::vector<ResourceLoadLibrary> setsOfThings();

    BuildEventUpgradeElement* getBuildUpgradeElement(int id) const;
    void updateAllElements();
    void startFinalAnimations();

    /// Made when it is first asked for, in its place among the others.
    Group* layer(int index);
    /// Above all things.
    Group* layerBuyButtons() const { return _buttons; }

    /// Says why a button can't do what it is for, and goes after a while.
    void createInfoPopUp(const std::string& text, Point onStage);

private:
    void build() override;
    void createElements();
    /// All windows are open, and greet one after the other.
    void showFinalState();

    Ref<Group> _layersGroup, _buttons;
    std::map<int, Group*> _layers;
    std::vector<Ref<BuildEventUpgradeElement>> _elements;
    Ref<BuildPopUp> _popUp;
};

}  // namespace game
