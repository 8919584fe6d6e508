#pragma once
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

/// The roof with the name of the house, and the beam below it.
struct HouseTitle {
    /// Of that house, with the middle of its lower edge on a height of the screen.
    static void drawRoof(Group* screen, const LibraryFrondel* library, StaticMovieName roof, double y,
                         const std::string& house = {});
    static void drawBeam(Group* screen, const LibraryFrondel* library, double y);
    /// "Frozen Hall", on one line.
    static std::string of(const std::string& house);
};

}  // namespace game
