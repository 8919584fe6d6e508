/*
 * Pictures of rewards in their various settings: single gifts in a dialog, the candy presents, a
 * reward's items, prize bubbles and the giver of boosters. Small helpers bring the game to the
 * wanted moment, and the time they wait decides which part of an animation the picture catches.
 */
#include "game/kit/texts/Language.h"
#include "game/play/giver/BonusAnimator.h"
#include "game/rewards/BatchDialog.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"
#include "tests/game/rewards/Gifts.h"
#include "tests/game/shop/candies/CandyPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

GALLERY_TEST(RewardsGallery, Diamonds) {
    game.open<BatchDialog>(GiftData{"diamonds", 50}, getText("free_bonus_desc_2"));
}

GALLERY_TEST(RewardsGallery, Bombs) {
    game.open<BatchDialog>(GiftData{"bomb1", 3}, getText("free_bonus_desc"));
}

// The number of candies decides the outcome: with 12 the third present is too dear and its hint
// appears, while 30 pay for any of the three. An opened present gets 3 seconds to unfold, a hint
// half a second.
void tapInCandies(TestGame& game, int candies, std::string_view name, double seconds) {
    openCandies(game, candies);
    game->tap(name);
    game.wait(seconds);
}

GALLERY_TEST(RewardsGallery, HowToPlay) { openCandies(game, 12); }
GALLERY_TEST(RewardsGallery, WhatAPresentHolds) { tapInCandies(game, 12, "present 2", 0.5); }
GALLERY_TEST(RewardsGallery, NotEnoughCandies) { tapInCandies(game, 12, "buy 3", 0.5); }
GALLERY_TEST(RewardsGallery, SmallPresent) { tapInCandies(game, 30, "buy 1", 3); }
GALLERY_TEST(RewardsGallery, MiddlePresent) { tapInCandies(game, 30, "buy 2", 3); }
GALLERY_TEST(RewardsGallery, LargePresent) { tapInCandies(game, 30, "buy 3", 3); }

void showItems(TestGame& game, int count, BoostersModel::PresentType type) {
    game.show<LevelPack>();
    showReward(rewardOf(assortedGifts(count), type));
    // The text appears once the items have been presented, so waiting for it works for 1 item as
    // for 25 without a fixed time.
    game->waitFor(getText("tap_to_continue"));
    game.wait(0.7);
}

GALLERY_TEST(RewardsGallery, OneItemAlone) { showItems(game, 1, BoostersModel::PRESENT_NONE); }
GALLERY_TEST(RewardsGallery, NineItems) { showItems(game, 9, BoostersModel::LEVEL_UP_PRESENT); }
GALLERY_TEST(RewardsGallery, TwentyFiveItems) { showItems(game, 25, BoostersModel::LEVEL_UP_PRESENT); }

GALLERY_TEST(RewardsGallery, Bubbles) {
    // The popup joins the screen before its animation starts, and is returned so that a caller can
    // still change it, as the flipped one below does.
    const auto show = [](CommonGiftsPopupFactory factory, const std::vector<GiftData>& gifts, Point place) {
        ExpeditionPrizePopup* popup = shownScreen()->addChild(factory.createPrizePopup(gifts));
        popup->setPosition(screenMiddle() + place);
        popup->startShowAnimation();
        return popup;
    };
    show({}, assortedGifts(16), {0, 0});
    // Large amounts, to show how long numbers fit beside their icons.
    show({PopupAlign::LEFT, true}, {{"diamonds", 2500}, {"moves_time", 120}}, {-500, 100});
    show({PopupAlign::CORNER_RIGHT}, assortedGifts(3), {620, 420})->flipVertical();
    game.wait(0.5);
}

void giveAway(TestGame& game, GiftData left, GiftData right) {
    BonusAnimator* giver = shownScreen()->addChild(make<BonusAnimator>());
    // The panel is selected before the boosters fly out. The two gifts get opposite offsets, 300
    // to the left and to the right.
    giver->onSelectedPanel();
    giver->startBoostersAnimation({{left, {-300, 0}}, {right, {300, 0}}}, screenMiddle());
    game.wait(1.7);
}

GALLERY_TEST(RewardsGallery, GiverOfBombs) { giveAway(game, {"bomb2", 3}, {"diamonds", 23}); }
GALLERY_TEST(RewardsGallery, GiverOfTime) { giveAway(game, {"moves_time", 60}, {"vertical", 2}); }

}  // namespace
}  // namespace game
