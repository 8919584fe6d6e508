#pragma once
#include "game/app/Framework.h"

namespace game {

/// Frames the square avatars and the friends' photos. Prizes are round, and bring their own ring.
class AvatarFramesFactory {
public:
    AvatarFramesFactory() = delete;

    static constexpr double BASIC_FRAME_THICKNESS_RAW = 12;
    static double getAvatarFrameThickness(int avatarType);

    /// Green for the player, blue for a friend. It lies around a picture that hangs from 0 0, and its pointer
    /// shows down to the left, where the map has the level.
    enum Whose { PLAYER, FRIEND };
    static Node* createUserFrame(double pictureSize, Whose whose, bool withPointer = false);
    /// The player's; nothing for a prize.
    static Node* createAvatarFrame(int avatarType, double avatarSize, bool withPointer = false);
    /// What a prize has in its place, to lie under its lower left at 0 0. Nothing for all others.
    static Node* createPointerWithoutFrame(int avatarType);

    /// One of the player's own with its frame, from 0 0, so large in all.
    static Group* createPortrait(int avatarType, double size, bool withPointer = false);
};

}  // namespace game
