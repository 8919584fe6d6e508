#pragma once
#include "game/app/Framework.h"
#include "game/names/ArtName.h"

namespace game {

/// What lies round a house: the sky and the cellar, the roof with its name, and the beam below it.
struct HouseTitle {
    /// Returns the sky, which takes no touches.
    static Node* drawSky(Group* screen, const Atlas* atlas, const LibraryFrondel* library);
    /// With that house's name, and the middle of its lower edge on a height of the screen.
    static void drawRoof(Group* screen, Node* roof, double y, const std::string& house);
    /// Up to the keeper's head.
    static double roofHeight();
    static void drawBeam(Group* screen, const LibraryFrondel* library, double y);
    /// "Frozen Hall", on one line.
    static std::string of(const std::string& house);
};

}  // namespace game
