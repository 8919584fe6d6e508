#pragma once
#include "game/events/collection/dialogs/AlbumDialog.h"

namespace game {

/// The avatar that a full album brings.
class CollectionAvatarDialog : public AlbumStage {
    void fill() override;
    void addAvatar(Point middle, double scale);
    void tweenDialog() override { fadeIn(0.25); }
};

}  // namespace game
