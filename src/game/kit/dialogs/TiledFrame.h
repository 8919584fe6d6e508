#pragma once
#include "game/app/Framework.h"

namespace game {

/// The frame of dialogs that have no drawn one: any size, made of tiles of the levels' common atlas.
class TiledFrame {
public:
    TiledFrame() = delete;

    static Group* create(const Atlas* commonAtlas, double width, double height);

    /// How long each tile of an edge is. What is left over stretches one in the middle, or fills a gap there.
    static std::vector<double> tileLengths(double length, double tile);
};

}  // namespace game
