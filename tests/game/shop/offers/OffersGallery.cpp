/*
 * Brings the shop's offers on screen in each of the places where they appear: the icon on the map,
 * the dialog behind it, the strip under another dialog and the panel in the diamond shop. An entry
 * sets up one offer and then hands the game to a helper that leads to one of those places. The
 * helpers all pass through showMapWithOffers, while the last three entries take their own way
 * through a streak or a level. Nothing is checked here; an entry is done when the wanted picture
 * is on screen.
 */
#include "game/play/dialogs/DefeatDialog.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/shop/DiamondsShopFacade.h"
#include "tests/game/events/streak/StreakPlayer.h"
#include "tests/game/shop/offers/OfferPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

// In these descriptions "view" names the look and the other keys give amounts, so the same look
// can be shown with few or many goods. A key that is left out adds nothing to the contents.
constexpr auto GREEN_SPECIAL =
    R"({"view": "green offer", "diamond": 280, "area": 8, "cross": 10, "color": 12})";
constexpr auto PURPLE_SPECIAL = R"({"view": "purple offer", "diamond": 1200})";
constexpr auto ORANGE_SPECIAL = R"({"view": "orange offer", "diamond": 80, "area": 8})";
constexpr auto GREEN_RAISED =
    R"({"view": "green offer", "diamond": 60, "area": 2, "cross": 2, "color": 1, "mitten": 3})";
constexpr auto ORANGE_RAISED = R"({"view": "orange offer", "diamond": 40, "color": 5})";
constexpr auto BLUE_RAISED = R"({"view": "blue offer", "cross": 12})";
constexpr auto COLORFUL_RAISED =
    R"({"view": "colorful offer", "area": 4, "cross": 4, "color": 2, "mitten": 6})";

// Both marks are set before the map is shown: an offer counts as just seen and the pack as already
// announced in this session. Without them a dialog could open by itself and cover the icon that is
// tapped next.
void showMapWithOffers(TestGame& game) {
    playUpTo(27);
    haveJustSeenAnOffer();
    app()->starterPacksManager->setStarterPackAnnounceIsShowedBySession(true);
    game.show<LevelPack>();
}

// The default icon serves starter packs, specials and raised packs alike. The deal has an icon of
// its own, so its entries must name it.
void tapOfferIcon(TestGame& game, std::string_view icon = "specialOffer") {
    showMapWithOffers(game);
    game->tap(icon);
    game.wait(2.5);
}

void showStrip(TestGame& game) {
    showMapWithOffers(game);
    // Level 28 follows the 27 levels done, and the dialog is opened as a child of the map.
    game.open<PreLevelDialog>(PreLevelData{.levelNum = 28, .dialogParent = PreLevelData::LEVEL_PACK});
    game.wait(0.5);
}

void showOfferPanel(TestGame& game) {
    showMapWithOffers(game);
    DiamondsShopFacade::getInstance()->openShopDialog(false);
    game.wait(2);
}

// clang-format off
GALLERY_TEST(OffersGallery, Icons) { offerStarterPack(1), offerDeal(), showMapWithOffers(game); }

// The comma runs its left side first, so the offer is set up before the helper shows the map.
GALLERY_TEST(OffersGallery, StarterGreen) { offerStarterPack(1), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, StarterPurple) { offerStarterPack(2), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, StarterOrange) { offerStarterPack(3), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, SpecialGreen) { offerSpecial(GREEN_SPECIAL), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, SpecialPurple) { offerSpecial(PURPLE_SPECIAL), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, SpecialOrange) { offerSpecial(ORANGE_SPECIAL), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, RaisedGreen) { raisePack(GREEN_RAISED), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, RaisedBlue) { raisePack(BLUE_RAISED), tapOfferIcon(game); }
GALLERY_TEST(OffersGallery, RaisedColorful) { raisePack(COLORFUL_RAISED), tapOfferIcon(game); }

GALLERY_TEST(OffersGallery, DealSack) { offerDeal(R"({"text1": "awesome_deal_desc2"})"), tapOfferIcon(game, "awesomeDeal"); }
GALLERY_TEST(OffersGallery, DealChest) { offerDeal(R"({"product": "kvl_newpack4_sale"})"), tapOfferIcon(game, "awesomeDeal"); }
GALLERY_TEST(OffersGallery, DealSleigh) { offerDeal(R"({"product": "kvl_newpack5_sale"})"), tapOfferIcon(game, "awesomeDeal"); }

GALLERY_TEST(OffersGallery, StripGreen) { offerStarterPack(1), showStrip(game); }
GALLERY_TEST(OffersGallery, StripPurple) { offerStarterPack(2), showStrip(game); }
GALLERY_TEST(OffersGallery, StripOrange) { offerStarterPack(3), showStrip(game); }
GALLERY_TEST(OffersGallery, StripBlue) { raisePack(BLUE_RAISED), showStrip(game); }
GALLERY_TEST(OffersGallery, StripColorful) { raisePack(COLORFUL_RAISED), showStrip(game); }
// This special has no "view", which shows the strip without a chosen look.
GALLERY_TEST(OffersGallery, StripPlain) { offerSpecial(R"({"diamond": 70})"), showStrip(game); }

GALLERY_TEST(OffersGallery, PanelGreen) { offerStarterPack(1), showOfferPanel(game); }
GALLERY_TEST(OffersGallery, PanelPurple) { offerSpecial(PURPLE_SPECIAL), showOfferPanel(game); }
GALLERY_TEST(OffersGallery, PanelOrange) { raisePack(ORANGE_RAISED), showOfferPanel(game); }
GALLERY_TEST(OffersGallery, PanelBlue) { raisePack(BLUE_RAISED), showOfferPanel(game); }
GALLERY_TEST(OffersGallery, PanelColorful) { raisePack(COLORFUL_RAISED), showOfferPanel(game); }
// clang-format on

GALLERY_TEST(OffersGallery, StripBesideTheStreak) {
    raisePack(GREEN_RAISED);
    // This entry doesn't go through showMapWithOffers, so it has to mark the pack as announced
    // itself.
    app()->starterPacksManager->setStarterPackAnnounceIsShowedBySession(true);
    beOnAStreak(game, 3, 3);
    openWelcome(game);
    goOnToLevel(game);
}

GALLERY_TEST(OffersGallery, OutOfMoves) {
    offerStarterPack(1);
    game.startLevel(28);
    game.wait(5);
    game.open<PreDefeatDialog>();
    game.wait(1);
}

GALLERY_TEST(OffersGallery, Defeat) {
    // A raised pack is needed here: the strip hangs under a DefeatDialog only for such a pack,
    // whereas a starter pack is enough for the PreDefeatDialog above.
    raisePack(GREEN_RAISED, "fail_spend_d_mix");
    game.startLevel(28);
    game.wait(5);
    game.open<DefeatDialog>();
}

}  // namespace
}  // namespace game
