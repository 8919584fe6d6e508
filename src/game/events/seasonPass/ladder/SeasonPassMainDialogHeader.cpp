/*
 * Draws the top of the ladder once in build(), then swaps only the golden pass's corner as its
 * state changes. Taps on the bar and on the buy button go back to the ladder, which opens the
 * windows. The bar is lent out through bar(), and the ladder's show is given it.
 */
#include "game/events/seasonPass/ladder/SeasonPassMainDialogHeader.h"

#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

using namespace seasonPass;

constexpr Point PASS_SIZE{470, 190};

}  // namespace

void SeasonPassMainDialogHeader::build() {
    constexpr Point TITLE{0, 540}, BAR{-626, 932}, PASS{413, 932}, LANTERNS{530, 700};
    QuickView::build();
    // Set before the drawing calls below, which name no library of their own.
    _libraryDefault = _ladder->art();
    const PassLook& look = _ladder->pass();
    for (const StaticMovieName part : {s_pass_main_bg_header_p1_c1, s_pass_main_bg_header_c1})
        drawGraphics(part);
    if (look.hasLanterns)
        for (const double x : {-LANTERNS.x, LANTERNS.x})
            drawAni(s_pass_flashlight_color1_a1, LOOP)->setPosition(x, LANTERNS.y);
    addChild(makePassText(look, TITLE, passTitle(look), 124, 820));
    _bar = addChild(make<SeasonPassProgressBar>(look, _ladder->art(), _ladder->atlas()));
    _bar->setPosition(BAR);
    // Starts at the state from before the show, so that there is still a way to go when the show
    // begins.
    _bar->show(barBeforeShow(_ladder->season()));
    Node* rules = addChild(makeUnseenButton({700, 190}, on<&SeasonPassMainDialog::openRules>(_ladder)));
    // Reaches from -706 to -6 across, and 95 above and below the bar's middle line.
    rules->setPosition(BAR - Point{80, 95});
    rules->setName("bar");
    _pass = addChild(make<Group>());
    // PASS is the middle, but the children are laid out from the upper left corner: 413 - 235 =
    // 178 and 932 - 95 = 837.
    _pass->setPosition(PASS - PASS_SIZE * 0.5);
    updateActivatedState();
}

void SeasonPassMainDialogHeader::updateActivatedState() {
    // The old children are disposed of, so this may be called again and again without badge and
    // button piling up.
    _pass->removeChildren(Then::DISPOSE);
    _ladder->season().progress.paidPrizesUnlocked ? drawBadge() : drawBuyButton();
}

void SeasonPassMainDialogHeader::drawBadge() {
    _pass->addChild(ImageUtil::createStaticMovie(s_pass_blue_header_bage_c1, _ladder->art()));
    _pass->addChild(makePassText(_ladder->pass(), {PASS_SIZE.x / 2, PASS_SIZE.y / 2 - 10},
                                 getText("season_btn_boght_pass"), 84, 340));
}

void SeasonPassMainDialogHeader::drawBuyButton() {
    // The movie loops only while a clock drives it, hence the clock gets what addChild() returns.
    globalClock()->add(
        _pass->addChild(ImageUtil::createLoopPlayMovie(s_pass_green_header_bage_c2, _ladder->art())));
    _pass->addChild(makePassText(_ladder->pass(), {PASS_SIZE.x / 2 + 50, PASS_SIZE.y / 2 - 12},
                                 getText("season_btn_buy_pass"), 74, 252));
    const auto offer = clickAnd(on<&SeasonPassMainDialog::openPurchase>(_ladder));
    _pass->addChild(makeUnseenButton(PASS_SIZE, on(_ladder, offer)))->setName("buy pass");
}

}  // namespace game
