#pragma once
#include "game/kit/views/View.h"
#include "game/names/ArtName.h"

namespace game {

/// What lives on the title screen: the game's name, and two friends on the snow below it.
class MainMenuGraphics : public View {
public:
    // Where things stand. Everything keeps clear of the banner.

    /// The snow on which the figures stand. Its front part is room for the buttons in the corners.
    static double groundY();
    static double logoY();
    static double playButtonY();

protected:
    void build() override;

private:
    void createParkan();
    void createSecondCharacter();
    void createSanta();
    void createLogo();
    Movie* createMovie(MovieName name, double x, double y, double scale);
};

}  // namespace game
