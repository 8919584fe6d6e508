#include "game/profile/avatars/AvatarsFactory.h"

#include "core/Log.h"
#include "engine/scene/Group.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/avatars.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/avatars/AvatarsResources.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

// Face 20 lies one beyond ANIMALS_FACES_COUNT, so animalOf, which ends at 19, can't give Santa's
// face to anybody.
constexpr AvatarsFactory::Animal SANTA_PICTURE{14, 20};
// The order is what counts: "a" is 0, "z" 25, "0" 26 and "9" 35. Another order would give players
// other animals.
constexpr std::u32string_view PLAYER_ID_CHARACTERS = U"abcdefghijklmnopqrstuvwxyz0123456789";

/// Where each letter stands in the list; all others count as "a". Those beyond 16 bits count twice, as on the
/// other platforms.
std::vector<int> letterIndices(std::string_view text) {
    const std::string small = lowerCase(text);
    std::vector<int> indices;
    for (std::string_view rest = small; !rest.empty();) {
        const char32_t letter = takeLetter(rest);
        const size_t index = PLAYER_ID_CHARACTERS.find(letter);
        // "b7" gives 1 and 33. A single emoji beyond 16 bits gives 0 and 0, which is already
        // enough for animalOf.
        indices.insert(indices.end(), letter > 0xFFFF ? 2 : 1,
                       index == std::u32string_view::npos ? 0 : index);
    }
    return indices;
}

// The node added last lies on top. Without one above, as when a face is missing from the atlas,
// the lower one stands alone.
Group* stacked(Node* below, Node* above = nullptr) {
    Group* avatar = make<Group>();
    avatar->setTouchable(false);
    avatar->addChild(below);
    if (above) avatar->addChild(above);
    return avatar;
}

/// A screen without the avatars' pictures shows the robin.
Node* createAnimal(AvatarsFactory::Animal animal) {
    // A missing background is taken as the sign that the atlas isn't there, so the face isn't even
    // tried and the robin comes from the interface's own atlas.
    Node* back = AvatarsFactory::createPicture(PictureName::composed(join("icon_bg", animal.back)));
    if (!back) return stacked(ImageUtil::createNewImage(app()->uiAtlas, ui::info_bird));
    return stacked(back,
                   AvatarsFactory::createPicture(PictureName::composed(join("icon_face", animal.face))));
}

Node* createProfilePhoto(const Bitmap* bitmap) {
    Image* photo = ImageUtil::createImageFromBitmap(bitmap);
    if (!photo) return nullptr;
    photo->setSize(AvatarsFactory::BACK_SIZE_RAW, AvatarsFactory::BACK_SIZE_RAW);
    return stacked(photo);
}

// Null both for a number that no provider claims and for a provider whose picture isn't there;
// callers treat the two alike.
Node* createByProvider(int avatarId) {
    const auto* provider = AvatarDataProvidersStorage::getInstance()->getDataProviderByAvatarType(avatarId);
    return provider ? provider->createAvatar() : nullptr;
}

/// All but Santa and the animals.
Node* createSpecial(int avatarId, const Bitmap* photo, int backgroundId) {
    switch (avatarId) {
        case AvatarType::FACEBOOK:
            return createProfilePhoto(photo);
        case AvatarType::HUSKY:
            return AvatarsFactory::createOnDisc(avatars::h_character_new_icon_c1, backgroundId);
        case AvatarType::SLIME:
            return AvatarsFactory::createOnDisc(avatars::icon_snail_s1, backgroundId);
        default:
            return createByProvider(avatarId);
    }
}

}  // namespace

Node* AvatarsFactory::createMyAvatarGraphics(int avatarId) {
    if (avatarId == AvatarType::ANIMAL)
        return createAnimal(animalOf(appData()->playerId(), appData()->userName()));
    // This only warns. Drawing goes on, and a number that nobody can draw ends as Santa below.
    if (avatarId < AvatarType::SANTA || avatarId > AvatarType::COLLECTION_CLAIMED)
        log(Level::WARNING, "Wrong avatar ID");
    const AvatarsManager* mine = app()->avatarsManager;
    const auto& photo = app()->friendsManager->profilePictureBitmap;
    // For an avatar that isn't open this is the default background; createOnDisc brings it into
    // range.
    const int backgroundId = mine->openedAvatar(avatarId).value_or(AvatarRewardData{}).backgroundId;
    Node* special = createSpecial(avatarId, photo ? &*photo : nullptr, backgroundId);
    return special ? special : createAnimal(SANTA_PICTURE);
}

Node* AvatarsFactory::createNotMyAvatarGraphics(int avatarId, std::string_view playerId,
                                                std::string_view playerName, const Bitmap* facebookBitmap,
                                                int huskyBackId) {
    // Which collection another player has won isn't known here.
    Node* special = avatarId == AvatarType::COLLECTION_CLAIMED
                        ? nullptr
                        : createSpecial(avatarId, facebookBitmap, huskyBackId);
    // Null gathers several cases here: Santa, a photo that wasn't passed, a picture that isn't
    // loaded and a won collection.
    return special ? special : createNotMyAnimalAvatar(playerId, playerName);
}

Node* AvatarsFactory::createNotMyAnimalAvatar(std::string_view playerId, std::string_view playerName) {
    return createAnimal(animalOf(playerId, playerName));
}

Node* AvatarsFactory::createAvatarReward(const AvatarRewardData& avatar) {
    Node* picture = createByProvider(avatar.avatarId);
    if (picture) picture->alignPivot();
    return picture;
}

/// The first two of the id, or else the last two of the name.
AvatarsFactory::Animal AvatarsFactory::animalOf(std::string_view playerId, std::string_view playerName) {
    // An id that begins with "k3" gives 10 and 29, so back 10 % 20 + 1 = 11 and face 29 % 19 + 1 =
    // 11. The name "Anna", read from its end, gives 0 and 13, so back 1 and face 14.
    std::vector<int> letters = letterIndices(playerId);
    if (letters.size() < 2) {
        letters = letterIndices(playerName);
        std::ranges::reverse(letters);
    }
    // Neither text has two letters, so it is the default animal, back 1 and face 1.
    if (letters.size() < 2) return {};
    return {letters[0] % ANIMALS_BACKS_COUNT + 1, letters[1] % ANIMALS_FACES_COUNT + 1};
}

Node* AvatarsFactory::createPicture(PictureName name) {
    const Atlas* atlas = AvatarsResources::atlas();
    return atlas && atlas->texture(name) ? ImageUtil::createNewImage(atlas, name) : nullptr;
}

Node* AvatarsFactory::createOnDisc(PictureName name, int backgroundId) {
    Node* picture = createPicture(name);
    if (!picture) return nullptr;
    // The clamp keeps the name among the discs there are: 0 becomes 1, and 9 becomes 6.
    const auto disc = StaticMovieName::composed(
        join("icon_grad_color", std::clamp(backgroundId, 1, HUSKY_BACKS_COUNT), "_c1"));
    // The disc comes from the library and the picture from the atlas; both have to be loaded for
    // this screen.
    return stacked(ImageUtil::createStaticMovie(disc, AvatarsResources::library()), picture);
}

int AvatarsFactory::randomBackground() { return MathUtils::getRandomInt(1, HUSKY_BACKS_COUNT); }

}  // namespace game
