#pragma once
#include <optional>

#include "engine/scene/Mesh.h"
#include "game/kit/buttons/glossy/ButtonKinds.h"
#include "game/kit/dialogs/DialogLook.h"
#include "game/kit/texts/Style.h"
#include "game/names/SoundClass.h"

namespace game {

/// How an event shows its lives: the counter, and the three faces of the dialog behind it. Its room has one,
/// in pictures of its own; `buildLivesLook` is one to copy.
struct LivesLook {
    Atlas* atlas = nullptr;  // of the event; what it lacks comes from the interface
    LibraryFrondel* library = nullptr;

    PictureName life = {};     // a number stands on it,
    PictureName endless = {};  // or this sign, which is as large as the life
    bool isThin = false;       // a small number on it couldn't be read
    double sizeInCounter = 124;
    bool isRow = false;  // one picture for each life, and no number: those that are missing are grey

    struct Face {
        DialogFrame frame = {};
        TextName title = {};
        double lifeY = 0, lifeSize = 0;  // the width of the picture; 0 where somebody holds it already
        double numberSize = 150;
        TextName text = {}, otherText = {};  // mostly above the countdown
        double textY = 0, otherTextY = 0, timeY = 0;
        double textSize = 50, textWidth = 570;
        double buttonY = 0;
    };
    Face full = {}, unlimited = {}, shop = {};  // `full` whenever there is nothing to buy
    /// The offer of a video stands above the price, which moves up to here when there is none.
    double videoY = 0, priceAloneY = 0;

    MovieName light = {};        // behind the life
    StaticMovieName hoard = {};  // holds the number or the sign while nothing is for sale
    MovieName hero = {};         // who waits in the shop
    Point heroPlace = {};
    double heroScale = 1;
    SoundClass heroVoice = {};

    LargeButtonKind ok = GreenLargeButton, video = BlueLargeButton, price = GreenLargeButton;
    StaticMovieName closeButton = {};  // without one the usual
    uint32_t titleColor = WHITE, textColor = Style::COLOR_BROWN, timeColor = WHITE;
    std::optional<uint32_t> titleEdge = {};  // as in a DialogLook
    double titleShade = 0.4;

    // The words of all events, unless one has others.
    TextName allThere{"decorating_event_lives_panel"};  // beside the counter, while no life is missing
    TextName watch{"decorating_event_lives_btn_watch"}, refill{"decorating_event_lives_btn_refil_all"};
};

}  // namespace game
