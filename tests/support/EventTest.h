#pragma once
#include "tests/game/events/common/EventPlayer.h"  // publish, setClock, stayAway, remindersOnLeaving; MAP_TEST
#include "tests/game/map/MapPlayer.h"              // playUpTo, befriend
#include "tests/game/mobile/AdPlayer.h"            // allowAdverts, endAdvert
#include "tests/game/play/LevelPlayer.h"           // LevelPlayer{game}.start("level 20 moves 5 goals 1:99")
#include "tests/game/play/dialogs/InALevel.h"      // waitForDialog, takeThreeHats, runOutOfMoves
#include "tests/game/shop/offers/OfferPlayer.h"    // haveJustSeenAnOffer, and each kind of offer
#include "tests/support/Trials.h"                  // killedAtEachSave, spoiled, underClocks

/// All that a player and the studio can do, in the words of the game's tests. An event's own `…Player.h`
/// includes this and adds its own words; StreakPlayer.h is one to copy.
///     MAP_TEST(LanternTest, ShinesAfterAWin) {
///         playUpTo(27);
///         publish(game, "lantern", lanternConfig());
///         enter();
///         game->tap("lantern");
///     }
