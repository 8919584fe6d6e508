#pragma once
#include <optional>

#include "engine/scene/Mesh.h"
#include "game/app/Framework.h"
#include "game/kit/buttons/glossy/ButtonKinds.h"
#include "game/names/SoundClass.h"

namespace game {

/// What the code knows of a build event's look. Every event brings its own pictures, under the same names
/// (`buildUi`); the `typeId` of its configuration says which of these rows they were drawn for.
///     addButton({look.green}, {.y = 736, .text = getText("BTN_OK")}, …)
struct BuildLook {
    /// None for a type that nobody has drawn: such an event isn't ready.
    static const BuildLook* of(int typeId);

    // Long buttons: to go on, and all others.
    LargeButtonColor green, blue;

    // Who waits, speaks and worries there.
    struct Figure {
        MovieName movie;
        double scale = 1;
    };
    Figure welcomes, isHappy, isSad, isAfraid, hasLives;
    double titleY = -10;  // of the dialogs' titles

    /// A large picture with somebody in front of it: the welcome, "not yet" and the farewell.
    struct Greeting {
        std::string_view name;  // in reports
        StaticMovieName picture;
        Point size{1208, 1140};
        double buttonX = 604;
        double phoneScale = 1.15;
        double titleSize = 108, titleWidth = 830;
        std::optional<uint32_t> titleColor = {}, timeColor = {};  // otherwise as the bundle says
        double timeSize = 68;
        double textSize = 54;
        Point textBox{1200, 196};
        uint32_t textColor = WHITE;
        MovieName around = {};  // moves beside the figure
        enum Sound { NONE, MUSIC, MUSIC_AND_VOICE } sound = MUSIC;
    };
    Greeting welcome, locked, farewell;

    /// Three more days for money.
    struct Offer {
        std::string_view name;
        StaticMovieName frame, timePlate;
        Point size{1016, 1000};
        double titleSize = 100, titleWidth = 620;
        double textSize = 56;
        Point textBox{908, 128};
        MovieName light = {};
    } offer;

    // On the place itself.
    PictureName back, howToPlay;  // under the icons of the two round buttons
    Point currency{-32, -18};     // its picture on the counter
    double currencyScale = 0.9;
    uint32_t bubbleText = 0x9E590E;  // in small bubbles beside a button
    double bubbleSignY = 220;
    bool hasFinale = false;  // after the last present, the whole place moves

    struct Lesson {
        std::string_view name;
        MovieName figure;
        double scale = 1;         // of the figure; its text moves with it
        double x = 480, y = 370;  // to the side of the bubble
        double textX = 230;
        Point textBox{860, 260};
        StaticMovieName button;
        MovieName hand;
        std::optional<SoundClass> sound = {};
    } lesson;
};

/// Of the event that is configured now: for buttons, and for the questions before leaving a level.
const BuildLook& buildLook();
/// Dialogs keep the look of the first one that was asked for in this run of the program.
const BuildLook& buildDialogLook();

}  // namespace game
