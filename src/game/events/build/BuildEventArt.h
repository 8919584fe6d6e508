#pragma once
#include "game/app/Framework.h"

/// The pictures of the event in play: those of the screen, or on the map those that its card has loaded.
/// Nothing where neither is.
namespace game {

Atlas* buildUIAtlas();
LibraryFrondel* buildUIAnimLib();
/// Of the location's screen alone.
LibraryFrondel* buildLocationAnimLib();

/// One of five, whenever a piece of the currency arrives.
void playCurrencySound();

}  // namespace game
