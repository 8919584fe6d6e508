#pragma once
#include <functional>
#include <string>
#include <vector>

#include "core/Context.h"
#include "engine/Display.h"

/// Plays the game as a person does: sees what is on the screen, taps it by its name, waits. For tests and
/// scripts; time is stepped by hand, so that a minute of play takes a second.
namespace player {

using engine::Node;
using engine::Point;

/// What a player sees of an object in the tree.
struct Seen {
    Node* node;
    std::string what;  // "text \"Play\"", "picture btn_blue_bg", "gateMc"
    Point middle;
};

/// Its class, with its name, text or picture.
std::string describe(const Node* node);
/// Calls visit(node, depth) for every object that is shown, from the back to the front.
void visitVisible(Node* node, int depth, const std::function<void(Node*, int)>& visit);
/// Whether a touch there is heard by the object, by something in it, or by the button that it is part of.
bool isReachedAt(Point place, const Node* node);

class Player {
public:
    static constexpr double FRAME = 1.0 / 60;
    static constexpr int BACK_KEY = 27;

    /// `turn` moves the whole game on by so many seconds.
    Player(engine::Display* display, std::function<void(double seconds)> turn);

    /// Runs a piece of the game's own code, which may be a question. What it throws passes through.
    auto inGame(const auto& work) const {
        const core::Context::Entry entry{_context};
        return work();
    }

    void wait(double seconds);
    /// Waits until the text is to be seen, and throws when it doesn't come in time.
    void waitFor(std::string_view text, double longest = 10);

    /// An object by its name, its text, or the picture or movie it shows. Throws when there is none, when
    /// several fit, or when something lies over it, and says what.
    void tap(std::string_view name) { tap(placeOf(name)); }
    void tap(Point place);
    /// Where that tap goes.
    Point placeOf(std::string_view name) const;
    void drag(Point from, Point to, double seconds);

    /// A key of the keyboard goes down and up.
    void pressKey(int code);
    void pressBack() { pressKey(BACK_KEY); }

    bool sees(std::string_view text) const;
    /// Every visible text, from the back to the front.
    std::vector<std::string> texts() const;
    /// The visible objects, a line each, inner ones indented.
    std::string tree() const;

private:
    std::vector<Seen> find(std::string_view name) const;
    std::vector<Seen> touchable() const;
    void touch(engine::TouchPhase phase, Point place);

    core::Context& _context;  // of the game, whose code runs when it is asked or touched
    engine::Display* _display;
    std::function<void(double)> _turn;
};

}  // namespace player
