#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// Something that a goal has counted flies to the panel in a bow, and shows there when it lands. Subclasses
/// give it its look. It lies on the screen, not on the board, and flies on during a pause.
class GoalFlight : public BoardElement {
public:
    /// Counts one for the goal, if the level has it, and sends it off from a place on the board:
    ///     GoalFlight::collect<FlyingGarland>(TileGarlandHead, pos, common::Garland_skein1);
    /// Where nothing can fly, the goal shows it at once.
    template <typename Flight, typename... Arguments>
    static void collect(int goal, Point from, const Arguments&... arguments) {
        if (const auto to = count(goal)) make<Flight>(Route{goal, from, *to}, arguments...);
    }

    struct Route {
        int goal;
        Point from, to;  // on the board, and on the screen
    };

protected:
    struct Pace {
        double speed;  // units a second
        double delay = 0;
        std::string_view easing = "linear";
    };

    GoalFlight(const Route& route, const Pace& pace) : _route(route), _pace(pace) {}

    void build() override;
    virtual void createImage() = 0;
    /// For what it does on its way, which takes so long.
    virtual void onTakeOff(double /*seconds*/) {}
    virtual void land();

private:
    static std::optional<Point> count(int kind);
    void takeOff();

    Route _route;
    Pace _pace;
};

}  // namespace game
