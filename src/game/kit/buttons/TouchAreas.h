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

/// The act of a button that clicks first.
std::function<void()> clickAnd(Callback<> act);

/// Makes a button of all that lies in a group: the whole of it gives way under the finger. The area is a part
/// of the group, or so much around its 0 0.
TouchButton* makeButtonOf(Group* face, const Rectangle& area, std::string_view name,
                          TouchButton::TouchFunction onTapped);
TouchButton* makeButtonOf(Group* face, Point size, std::string_view name,
                          TouchButton::TouchFunction onTapped);
/// Makes a button of all that an icon has drawn so far. It clicks before it acts.
TouchButton* addIconButton(QuickView* icon, std::string_view name, const Callback<>& onTap);

}  // namespace game
