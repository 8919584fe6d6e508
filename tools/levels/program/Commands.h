#pragma once
#include "tools/levels/maker/Pack.h"

namespace game {
class TestGame;
}

namespace levels {

/// What the command line says.
struct Order {
    std::filesystem::path folder;  // content/levels
    Pack pack;
    int from, to;
    int plays;
    std::string out;
    bool showsLessons = false;
};

// Each runs inside a game that has started, and tells whether all is well.

/// Every shipped level is valid, its lesson runs, and the bot wins it with a star.
bool check(const Order& order);
/// Measures a sample of the levels with fresh plays, and how the pack keeps its rules of variety.
bool printFigures(const Order& order);
/// For the packs of events: what each level is won in, leaves over and pays.
bool printBalance(const Order& order);
/// The boards at their start or the steps of their lessons, side by side. It needs a GPU.
bool drawSheet(game::TestGame& game, const Order& order);

}  // namespace levels
