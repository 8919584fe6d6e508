#pragma once
#include <gtest/gtest.h>

#include "tests/support/TestGame.h"

/// The gallery shows every screen and dialog in its telling states. Each room has its table, a file
/// `tests/game/ROOM/…Gallery.cpp` with a row for each state:
///     GALLERY_TEST(ShopGallery, WithoutDiamonds) {
///         appData()->diamondCount = 0;
///         game.open<DiamondsShopDialog>();
///     }
/// A row begins at a new player's main menu, may call the game's code as it likes, and ends at the moment
/// that is to be seen. It is played in all languages, so it taps by names, or by `getText(key)`.
///
/// Each row is a test of all that `galleryFaults` finds, and `./drive --gallery OUT [ROOM]` saves its
/// picture.
#define GALLERY_TEST(gallery, row)                                        \
    void gallery##_##row(TestGame& game);                                 \
    TEST(gallery, row) { visitGallery(#gallery, #row, gallery##_##row); } \
    void gallery##_##row([[maybe_unused]] TestGame& game)

namespace game {

using GalleryRow = std::function<void(TestGame& game)>;

constexpr double MOST_TEXTURES = 150;  // MiB

/// A line for each of these:
/// - something stands elsewhere with the small pictures than with the large ones;
/// - in some language a text is missing, leaves the screen or what it is written on, can't be read, or lies
///   over another one; a picture lies on it; the screen's edge or the banner cuts a button or a counter. Each
///   language is tried on another screen, German also on a long phone without a banner;
/// - it holds more than MOST_TEXTURES with the large pictures;
/// - something that was shown is still alive when its screen has gone.
/// Where one language is named, only that and English are tried.
std::vector<std::string> galleryFaults(const GalleryRow& row, std::string_view only = {});

void visitGallery(std::string_view gallery, std::string_view name, const GalleryRow& row);

}  // namespace game
