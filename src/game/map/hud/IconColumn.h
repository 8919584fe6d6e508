#pragma once
#include "game/map/hud/MapIcons.h"

namespace game {

/// The icons at one edge of the map. It closes up when one goes, and asks all features again when the player
/// comes back or the true time is known. A column that would reach the lower row draws together.
class IconColumn : public QuickView {
public:
    explicit IconColumn(MapIcon::Side side) : _side(side) {}

    void updateIcons();
    /// When there is more room, or less.
    void placeIcons();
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
    /// How its icons stand: the first one, the way from each to the next, and their scale.
    struct Line {
        Point first, step;
        double scale;
    };

    void createIcons();
    void onIconGone(Object* view);
    void refreshIconsPositions();
    Line line() const;
    Line columnLine() const;
    void drawShades(double scale);

    MapIcon::Side _side;
    std::vector<Shown> _icons;
    Ref<Group> _shades;
};

}  // namespace game
