#pragma once
#include "game/map/hud/MapIcons.h"

namespace game {

/// The icons at one edge of the map, from the top down. It closes up when one goes, and asks all features
/// again when the player comes back or the true time is known.
class IconColumn : public QuickView {
public:
    explicit IconColumn(MapIcon::Side side) : _side(side) {}

    void updateIcons();
    /// Nothing when it isn't shown.
    QuickView* icon(std::string_view name) const;

    EventSender<> iconsUpdatedEvent{this};

protected:
    void build() override;

private:
    struct Shown {
        const MapIcon* row;
        Ref<QuickView> view;
    };

    void createIcons();
    void onIconGone(Object* view);
    void refreshIconsPositions();
    void placeIcons();
    void drawTray(double x, double scale);

    MapIcon::Side _side;
    std::vector<Shown> _icons;
    Ref<Group> _tray;
};

}  // namespace game
