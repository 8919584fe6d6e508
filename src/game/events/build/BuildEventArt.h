#pragma once
#include "game/app/Framework.h"
#include "game/kit/resources/ResourceLoadLibrary.h"

/// The pictures of the event in play.
namespace game {

/// The interface: the screen's, or that of a dialog which has brought it. Nothing where neither is.
Atlas* buildUIAtlas();
LibraryFrondel* buildUIAnimLib();
ResourceLoadLibrary buildUISet();

/// Its icons and its life, which the map always has.
LibraryFrondel* buildIconLib();
ResourceLoadLibrary buildIconSet();

/// Of the location's screen alone.
LibraryFrondel* buildLocationAnimLib();

/// One of five, whenever a piece of the currency arrives.
void playCurrencySound();

}  // namespace game
