#pragma once
#include "game/map/hud/MapIcons.h"

namespace game {

class DiamondsCounterController;
class Dialog;
class IconLift;

/// What stands still over the map: the counters, the icons at its edges, and the buttons below.
class LevelPackUIElementsContainer : public QuickView {
public:
    void updateIcons();
    /// When the banner has gone.
    void updateButtonPosition();

    void dialogAdded(Dialog* dialog);
    void dialogRemoved(Dialog* dialog);

    IconColumn* edge(MapIcon::Side side) const { return _edges[side]; }
    /// Above the dialogs, as for a tip that points to it. Without an icon in that place `onGone` is called.
    Ref<IconLift> lift(std::string_view place, Group* layer, Callback<> onGone = {});

protected:
    void build() override;

private:
    void createCounters();
    void createButtons();
    void openSettings();

    Ref<DiamondsCounterController> _diamonds;
    std::vector<Ref<IconColumn>> _edges;  // by their sides
    Ref<Node> _stars, _settingsButton, _reviewerButton;
};

}  // namespace game
