#pragma once
#include <optional>

#include "game/board/Chance.h"
#include "tools/levels/maker/Pack.h"
#include "tools/levels/maker/Templates.h"

namespace levels {

/// What the planner orders for a level that isn't drawn by hand.
struct Brief {
    int levelNum = 0;
    Mood mood = Mood::NORMAL;
    std::string shape = {};
    const Stencil* lead = nullptr;
    std::string partner = {};  // the motif that supports it, if that can be done
    bool isAlone = false;      // none does
    Mechanics known = {};
    int mostMechanics = 4;
};

/// One shape, one leading motif and perhaps a supporting one, laid over each other.
struct Design {
    static constexpr int LEAST_PRESSURE = -1, MOST_PRESSURE = 3;

    /// More pressure means more layers and higher counts. Moves and stars are still to be fitted.
    LevelData toLevel(int levelNum, int colorCount, int pressure) const;
    bool isValid() const;

    const Shape* shape;
    const Stencil *lead, *support;
    Layout layout;
    bool wantsColorGoal = false;
};

/// The stencil on the board, so many rows lower than its own place. Nothing when too much of it is cut off,
/// or it runs into what is there.
std::optional<Layout> overlay(const Layout& board, const Stencil& stencil, int lower);

class Composer {
public:
    explicit Composer(const Templates& templates) : _templates(templates) {}

    /// All valid ways to lay a motif alone on a shape.
    std::vector<Design> bareDesigns(const Stencil& lead, const std::string& shape) const;
    /// One of them, often with a supporting motif. There must be one.
    Design compose(const Brief& brief, const std::vector<Design>& bare, Chance& chance) const;

private:
    std::vector<const Stencil*> supportsFor(const Brief& brief, Chance& chance) const;
    std::optional<Design> supported(Design design, const Stencil& support, Chance& chance) const;

    const Templates& _templates;
};

}  // namespace levels
