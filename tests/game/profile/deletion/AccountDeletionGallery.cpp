/*
 * Opens the dialogs about deleting an account. One dialog class serves three moments, before
 * asking, when asking and at the next start, told apart by its argument; the confirmation has its
 * own.
 */
#include "game/profile/deletion/AccountDeletionDialogs.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(AccountDeletionGallery, Info) { game.open<AccountDeletionInfoDialog>(DELETION_INFO); }

GALLERY_TEST(AccountDeletionGallery, Request) { game.open<AccountDeletionInfoDialog>(DELETION_REQUEST); }

GALLERY_TEST(AccountDeletionGallery, Confirmed) { game.open<AccountDeletionConfirmDialog>(); }

GALLERY_TEST(AccountDeletionGallery, AtTheNextStart) {
    game.open<AccountDeletionInfoDialog>(DELETION_RESTART);
}

}  // namespace
}  // namespace game
