#pragma once
#include <array>

#include "engine/gfx/ColorMatrix.h"
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"
#include "game/names/SoundClass.h"
#include "game/names/TextKey.h"

namespace game {

/// What sleeps in a place until its level is won.
struct PlacePicture {
    MovieName asleep, awake;
    /// Its foot: in a country from the left and up from the panel, on a hill from the middle of the screen.
    Point foot;
    double scale = 1;  // on a hill,
    double lampX = 0;  // where everybody has a lamp beside him
};

/// On arriving, and as each picture wakes.
using PlaceSounds = std::array<SoundClass, 6>;

/// What a sleeping country looks like.
struct Haze {
    uint32_t color = 0;
    double amount = 0.84;

    ColorMatrix filter() const;
};

/// A country or a hill is a row of a table, and its drawings.
struct Place {
    std::string_view code;
    int levelMode;  // in the logs
    TextKey title;
    MusicClass music;
    PlaceSounds sounds;
    int flag = -1;  // a frame of `flags_container`. Hills have none
    Haze haze = {};
    std::array<PlacePicture, 5> pictures = {};
    bool isDusty = false;  // snow flies up when somebody wakes

    bool isHill() const { return flag < 0; }

    static std::span<const Place> all();
    /// Nothing when this version doesn't know it.
    static const Place* find(std::string_view code);
};

}  // namespace game
