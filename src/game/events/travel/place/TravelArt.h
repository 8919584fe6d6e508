#pragma once
#include "core/Callback.h"
#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"
#include "game/names/ArtName.h"

namespace game {

struct Place;

/// Where the journey's pictures come from.
namespace travelArt {

inline constexpr std::string_view LOCATION = "location", BACK = "bg";  // as the place's screen knows them

ResourceLoadLibrary onMap();
ResourceLoadLibrary invitation();
/// Of all places, and of their levels.
ResourceLoadLibrary interface();
ResourceLoadLibrary location(const Place& place);
ResourceLoadLibrary hillBack(const Place& place);

// The interface's, on the screens that have loaded it. Nothing elsewhere.
Atlas* atlas();
LibraryFrondel* library();

/// It comes from our server. Nothing when it can't; whoever got it drops it at the end.
void loadPostcard(const Place& place, Callback<Texture*> done);
void dropPostcard(const Place& place);

/// The frame of a movie that never runs.
Movie* stillMovie(MovieName name, const LibraryFrondel* library, int frame);

}  // namespace travelArt

}  // namespace game
