#pragma once
#include "game/kit/buttons/TouchButton.h"

/// What takes touches, though nobody sees it.
namespace game {

class QuickView;

/// For a button that needs more room than its picture has, or to keep fingers from what lies below.
Image* makeTouchArea(const Rectangle& area);
/// From 0 0.
TouchButton* makeUnseenButton(Point size, TouchButton::TouchFunction onTouched);
/// "Tap anywhere."
TouchButton* makeScreenButton(TouchButton::TouchFunction onTouched);

/// Makes a button of all that an icon has drawn so far. The whole icon gives way under the finger, and clicks
/// before it acts.
TouchButton* addIconButton(QuickView* icon, std::string_view name, const Callback<>& onTap);

}  // namespace game
