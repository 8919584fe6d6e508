/*
 * Draws a player's avatar, with a ring if its kind has one and a medal if it was won in a league.
 * build shows at once what is known. If a photo is wanted but not at hand, findPhoto gets the
 * social id, from the player's data or from the server, and loadPhoto fetches the picture, keeps
 * it in the shared Photos and redraws the face.
 */
#include "game/events/competition/table/PlayerIcon.h"

#include <map>

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/AvatarType.h"
#include "game/cloud/friends/FbHelper.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/cloud/friends/ImageLoader.h"
#include "game/cloud/server/Parse.h"
#include "game/events/competition/names/ui.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/avatars/AvatarFramesFactory.h"
#include "game/profile/avatars/AvatarsFactory.h"

namespace game {

namespace {

constexpr double IN_RING = 107, WITHOUT_RING = 152;  // a square, whose corners the ring covers
constexpr Point MEDAL{52, 48};

/// By the players' ids.
struct Photos {
    std::map<std::string, Bitmap> all;
    // Held here and not by the icon, so that a loader lives until its answer even if the table is
    // closed.
    std::vector<Ref<ImageLoader>> loaders;  // that are under way
};

const Bitmap* photoOf(const CompetitionPlayerData& player) {
    if (const FriendData* known =
            player.id.empty() ? nullptr : app()->friendsManager->getFriendDataById(player.id);
        known && known->bitmap)
        return &*known->bitmap;
    // A friend's picture goes first, found by the social id; these are found by playerId. The
    // pointer stays good while others are added, since a std::map doesn't move its entries.
    const auto& photos = singleton<Photos>()->all;
    const auto found = photos.find(player.playerId);
    return found == photos.end() ? nullptr : &found->second;
}

}  // namespace

PlayerIcon::PlayerIcon(CompetitionPlayerData player, const Atlas* atlas, const LibraryFrondel* library)
    : _player(std::move(player)) {
    _atlasDefault = const_cast<Atlas*>(atlas);
    _libraryDefault = const_cast<LibraryFrondel*>(library);
}

void PlayerIcon::build() {
    QuickView::build();
    // The table's data may be older than the player's own choice.
    if (_player.isYou) _player.avatarSelected = appData()->selectedAvatarId;
    // Holds only the picture and its ring, so that loadPhoto can replace them and leave the medal,
    // which is drawn over them.
    _face = addChild(make<Group>());
    drawAvatar();
    if (_player.avatarData) drawMedal();
    const bool hasPhoto = _player.avatarSelected == AvatarType::FACEBOOK && !_player.isYou;
    if (hasPhoto && !photoOf(_player)) findPhoto();
}

void PlayerIcon::drawAvatar() {
    const bool isPhoto = !_player.isYou && photoOf(_player) && !_player.id.empty();
    // For a player with a social id a photo at hand counts as FACEBOOK, whatever avatar was
    // selected, and that decides about the ring.
    const int avatar = isPhoto ? AvatarType::FACEBOOK : _player.avatarSelected;
    const bool hasRing = AvatarFramesFactory::getAvatarFrameThickness(avatar) > 0;
    Node* picture = _face->addChild(createAvatar());
    ImageUtil::scaleImage(picture, hasRing ? IN_RING : WITHOUT_RING);
    picture->alignPivot();
    if (!hasRing) return;
    Node* ring = _face->addChild(ImageUtil::createStaticMovie(competition::icon_base, libraryDefault()));
    if (_player.isYou) ring->setFilter(ColorMatrix().adjustHue(-0.5));
}

Node* PlayerIcon::createAvatar() const {
    if (_player.isYou) return AvatarsFactory::createMyAvatarGraphics(_player.avatarSelected);
    const Bitmap* photo = photoOf(_player);
    return AvatarsFactory::createNotMyAvatarGraphics(
        photo ? AvatarType::FACEBOOK : _player.avatarSelected, _player.playerId, _player.name, photo,
        _player.avatarData ? _player.avatarData->backgroundId : 0);
}

/// Of the league in which his avatar was won.
void PlayerIcon::drawMedal() {
    using namespace competition;
    const GraphicsName medals[] = {medal_socket_b_s1, medal_socket_s_s1, medal_socket_g_s1,
                                   medal_socket_b_c1, medal_socket_s_c1, medal_socket_g_c1};
    const int league = _player.avatarData->league;
    // Leagues count from 1, the medals from 0: league 4 takes medals[3]. A league outside 1 to 6
    // gets no medal.
    if (league < 1 || league > std::ssize(medals)) return;
    Node* medal = drawGraphics(medals[league - 1]);
    medal->alignPivot();
    medal->setPosition(MEDAL);
}

// ---- the photo

void PlayerIcon::findPhoto() {
    // With the social id known the server needn't be asked; with neither id there is nothing to
    // ask for.
    if (!_player.id.empty()) return loadPhoto(_player.id);
    if (_player.playerId.empty()) return;
    Parse::Get("Player", {.where = Value::record({{"objectId", _player.playerId}})},
               tied<Value>([this](const Value& reply) {
                   const std::string id = reply["results"][0]["fbId"].text();
                   if (!id.empty()) loadPhoto(id);
               }));
}

/// It is kept, whether the table is still open or not.
void PlayerIcon::loadPhoto(const std::string& socialId) {
    const Ref<ImageLoader> loader = make<ImageLoader>();
    singleton<Photos>()->loaders.push_back(loader);
    FriendData person{.id = socialId,
                      .pictureURL = FbHelper::getPictureUrlByFbUserId(socialId, FbHelper::AVATAR_SIZE_SMALL)};
    const auto onShown = tied<>([this] {
        while (_face->childCount() > 0) free(_face->childAt(0));
        drawAvatar();
        _face->setAlpha(0);
        tween(_face, 0.25).to(ALPHA, 1);
    });
    // Bound to the app, so that the photo is stored even when the icon is gone; only onShown is
    // bound to the icon. The player's id is copied for the same reason.
    loader->loadImages({std::move(person)}, on(app(), [loader = loader.get(), onShown, id = _player.playerId](
                                                          const std::vector<FriendData>& loaded) {
                           // Done before the check, so that a failed load leaves the list too.
                           // Nothing is stored then, and a later icon tries again.
                           std::erase(singleton<Photos>()->loaders, loader);
                           if (loaded.empty() || !loaded[0].bitmap) return;
                           singleton<Photos>()->all.insert_or_assign(id, *loaded[0].bitmap);
                           // Only after the photo is stored, because drawAvatar looks it up there.
                           onShown();
                       }));
}

}  // namespace game
