#pragma once
#include <optional>

#include "tools/levels/maker/Templates.h"

namespace levels {

/// The stencil on the board, so many rows lower than its own place. Nothing when it loses its form there, or
/// runs into what is there already.
std::optional<Layout> overlay(const Layout& board, const Stencil& stencil, int lower);

/// Walls, locks and minions are seen as one body, all else as single things.
bool isMass(const Square& square);

}  // namespace levels
