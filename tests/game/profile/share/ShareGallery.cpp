/*
 * Pictures of the share card and of the image it posts, both with the logo and a map played up to
 * level 8.
 */
#include "game/kit/texts/Language.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/share/ShareDialog.h"
#include "tests/game/map/MapPlayer.h"
#include "tests/support/Gallery.h"

namespace game {

namespace {

GALLERY_TEST(ShareGallery, CardWithLogo) {
    playUpTo(8);
    game.open<ShareDialog>(ShareDialogBuilder{.source = game.show<LevelPack>()->content(), .withLogo = true});
}

GALLERY_TEST(ShareGallery, WhatIsPosted) {
    playUpTo(8);
    game.device.prompt->answers["Test network"] = "Share";
    Group* map = game.show<LevelPack>()->content();
    game.open<ShareDialog>(ShareDialogBuilder{.source = map, .withLogo = true});
    game->tap(getText("share"));
    game.wait(2.5);
    // The wait before this lets the post finish, so the file exists and the card has closed. The
    // decoded picture is then laid on the map, where the gallery can show it.
    const Bitmap post = *decodePicture(*game.device.files->read(platform::Root::STORAGE, "shared.png"));
    map->addChild(ImageUtil::createImageFromBitmap(&post))->setPosition(268, 500);
}

}  // namespace

}  // namespace game
