#pragma once
#include "game/app/saves/GiftData.h"
#include "game/events/seasonPass/look/PassLook.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/texts/SmartTextField.h"

/// What all that the pass shows is made of.
namespace game {

/// One of the dialogs' sets: whatever is loaded, for all have the same pictures.
LibraryFrondel* loadedPassLibrary();

/// What the look is called. The studio may give each spring a name of its own.
std::string passTitle(const PassLook& look);
/// Over prizes that the player hasn't taken.
std::string unclaimedPassTitle(const PassLook& look);

/// White letters with the look's edge, around a point. With a box it wraps.
SmartTextField* makePassText(const PassLook& look, Point middle, std::string_view text, double size,
                             double maxWidth = -1, Point box = {});

/// A button of a movie and a text, around its place. It clicks before it acts, and is found by its name.
struct PassButton {
    StaticMovieName art;
    std::string text;
    double size = 60, maxWidth = 200;
    std::string_view name;
};
TouchButton* makePassButton(const LibraryFrondel* library, const PassButton& look, Callback<> act);

/// Of one gift, or of a box, around 0 0 and made to fit. Nothing for what nobody has drawn.
Node* makePrizePicture(const LibraryFrondel* library, std::string_view kind,
                       const std::vector<GiftData>& gifts, double size);
/// How many, on its plate. Where a number would say nothing, nothing or what is said to stand there.
Node* makePrizeCount(const LibraryFrondel* library, std::string_view kind, const std::vector<GiftData>& gifts,
                     std::string_view otherwise = "");

}  // namespace game
