#pragma once
#include "game/profile/share/ShareDialog.h"

/// What opens over the place itself, beside the lives.
namespace game {

/// The rules, told by pictures.
void showHowToPlayBuildEvent(const Object* owner);
/// There is a photo of it when all is mended.
void showShareLocked(const Object* owner);
/// A photo in the event's own frame.
ShareDialogBuilder buildSharedCard(Node* source, Point offset, Callback<> onShow, Callback<> onShare);

}  // namespace game
