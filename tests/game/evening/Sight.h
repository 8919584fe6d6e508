#pragma once
#include "game/kit/screens/Screen.h"

/// What somebody in front of the device sees.
namespace game {

struct TipData;

/// Nothing behind the curtain.
Screen* screenInSight();
Dialog* frontDialog();
/// The class of that dialog or screen, or "curtain".
std::string placeInFront();
/// It has come to rest, and can be touched.
bool isStanding();
const TipData* lessonInSight();

/// Where one waits between two levels: what a board does before and after is several steps.
std::string stepOnTheWay();

/// Without numbers: a dialog with other words is another sight, one with another score is not.
std::string wordsOn(Node* root);

}  // namespace game
