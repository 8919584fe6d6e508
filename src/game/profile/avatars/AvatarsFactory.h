#pragma once
#include "engine/gfx/Bitmap.h"
#include "game/app/Framework.h"
#include "game/names/ArtName.h"
#include "game/profile/avatars/AvatarRewardData.h"

namespace game {

/// Draws avatars. All are square, hang from 0 0 and take no touches; who shows one gives it its size.
class AvatarsFactory {
public:
    AvatarsFactory() = delete;

    static constexpr int BACK_SIZE_RAW = 110;
    static constexpr int ANIMALS_BACKS_COUNT = 20, ANIMALS_FACES_COUNT = 19, HUSKY_BACKS_COUNT = 6;

    /// Santa stands in for what can't be drawn.
    static Node* createMyAvatarGraphics(int avatarId);
    /// Of another player. Who has chosen Santa, or what can't be drawn here, is an animal.
    static Node* createNotMyAvatarGraphics(int avatarId, std::string_view playerId,
                                           std::string_view playerName, const Bitmap* facebookBitmap,
                                           int huskyBackId);
    static Node* createNotMyAnimalAvatar(std::string_view playerId, std::string_view playerName);
    /// As a prize, around its middle. Nothing for one that no event draws.
    static Node* createAvatarReward(const AvatarRewardData& avatar);

    /// Everybody has an animal of their own, and it is the same on all devices: two letters choose it.
    struct Animal {
        int back = 1, face = 1;
        bool operator==(const Animal&) const = default;
    };
    static Animal animalOf(std::string_view playerId, std::string_view playerName);

    // For the events that give avatars. Nothing for a picture that isn't there.

    static Node* createPicture(PictureName name);
    static Node* createOnDisc(PictureName name, int backgroundId);
    static int randomBackground();
};

}  // namespace game
