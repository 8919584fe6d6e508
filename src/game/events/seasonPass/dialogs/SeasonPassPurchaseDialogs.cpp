/*
 * Builds the windows around the sale of the golden pass: two that sell it, one that confirms the
 * sale, and one that shows the first gifts. Both sale windows run the shared fill first, which
 * brings the buy button, and then add their own content: the sums over the whole season, or the
 * paid prizes of the steps completed so far. A tap on the button first listens for a purchase and
 * then asks for one, and that event closes the window. The last window keeps texts and gifts in
 * two groups, because a tap fades the one and sends off the other piece by piece.
 */
#include "game/events/seasonPass/dialogs/SeasonPassPurchaseDialogs.h"

#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollArea.h"
#include "game/app/DiamondsBehind.h"
#include "game/app/GamePlayConfig.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/BoosterUtil.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/purchase/PurchaseManager.h"

namespace game {

namespace {

using namespace seasonPass;

// One name for both the price on the button and the product that is bought, so the two can't
// differ.
constexpr std::string_view GOLDEN_PASS = "seasonpass_goldkey";
constexpr uint32_t SUM_COLOR = 0x0B7A3E;
constexpr double PHONE_GROWTH = 1.05, KEY_HEIGHT = 470;

}  // namespace

// ---- the sums

SeasonPassTotals SeasonPassTotals::of(const SeasonPassSegmentsData& table) {
    using Names = GamePlayConfig;
    // Gifts whose count is a number of pieces. A gift named in none of the lists below, and not
    // diamonds, enters no sum.
    constexpr std::string_view COUNTED[] = {
        Names::BONUS_BOMB1,  Names::BONUS_BOMB2,      Names::BONUS_BOMB3,
        Names::BONUS_MITTEN, Names::BONUS_HORIZONTAL, Names::BONUS_VERTICAL,
        Names::BONUS_MOVES,  Names::COLLECTION_ITEM,  Names::COLLECTION_UNIQ_ITEM};
    // Here the count is a length in minutes, so it must not be mixed with the pieces above.
    constexpr std::string_view TIMED[] = {Names::BONUS_HORIZONTAL_TIME, Names::BONUS_VERTICAL_TIME,
                                          Names::BONUS_MOVES_TIME};
    const auto isAmong = [](const auto& names, const GiftData& gift) {
        return std::ranges::find(names, gift.bonusName) != std::end(names);
    };
    SeasonPassTotals totals;
    // Paid gifts only, and of them those the filter lets through. With 2 of BONUS_BOMB1, 30 of
    // BONUS_MOVES_TIME and 100 diamonds the totals become 2, 30 and 100.
    for (const SeasonPassSegmentData& step : table.segments)
        for (const GiftData& gift : BoosterUtil::filterGiftBoostersByAvailableList(step.paidGiftsData)) {
            if (isAmong(COUNTED, gift)) totals.boosters += gift.count;
            if (isAmong(TIMED, gift)) totals.minutes += gift.count;
            if (gift.bonusName == Names::BONUS_DIAMONDS) totals.diamonds += gift.count;
        }
    return totals;
}

// Splits by 60 and leaves out a part that is zero: 125 gives 2 hours and 5 minutes, 45 gives the
// minutes alone without a leading space. Hours are not turned into days, so 1500 begins with 25.
std::string formatBoosterTime(int minutes) {
    const int hours = minutes / 60, rest = minutes % 60;
    std::string text = hours > 0 ? join(hours, getText("season_hour")) : "";
    if (rest > 0) text += join(hours > 0 ? " " : "", rest, getText("minutes_short"));
    return text;
}

// ---- the offers

void SeasonPassPurchaseDialog::fill() {
    own(DiamondsBehind::hold());
    closeWithSeason();
    addMovie(s_pass_bg_shop_dialogue_reward_key_a1, {middle().x, -300});
    tweenLive(addPassButton({s_pass_btn_green_long_c1, IAPPriceData::priceText(GOLDEN_PASS), 92, 400, "buy"},
                            {middle().x, frame().height + 6}, on<&SeasonPassPurchaseDialog::buy>(this)));
    addLanterns(s_pass_flashlight_color1_a2);
}

// Listens before it asks, so that a purchase which is through at once is noticed too. Nothing else
// here closes the window: without the event it stays open.
void SeasonPassPurchaseDialog::buy() {
    listen(app()->itemPurchasedEvent, [this] { forceClose(); });
    PurchaseManager::tryToPurchaseProduct(GOLDEN_PASS, _location);
}

DialogLook SeasonPassSimplePurchaseDialog::look() const {
    return dressed({.frame = {s_pass_big_shop_dialogue_c1, 1240, 1300, -46, 760, {-60, -150}},
                    .title = getText("season_gold_pass_title"),
                    .phoneScale = PHONE_GROWTH,
                    .heroHeight = KEY_HEIGHT});
}

void SeasonPassSimplePurchaseDialog::fill() {
    constexpr double X = 320;
    // Must be called, since the key, the buy button and the closing with the season come from
    // there.
    SeasonPassPurchaseDialog::fill();
    drawGraphics(s_pass_header_top_timer_c1)->setPosition(middle().x, 200);
    addCountdown({middle().x, 198}, {.maxWidth = 360, .size = 58, .color = WHITE});
    addText(getText("season_gold_pass_descr1"), {.y = 376, .size = 66, .width = 960, .height = 160});
    // The centre of the plate, from which the three sums are placed: the outer two stand at a
    // height of 742 + 130 = 872, the diamonds at 742 + 330 = 1072.
    const Point sums{middle().x, 742};
    drawGraphics(s_pass_bg_shop_dialogue_reward_c1)->setPosition(sums);
    // Over all steps of the season, whether reached or not, unlike the cells of the prized window.
    const SeasonPassTotals totals = SeasonPassTotals::of(season().table);
    const auto addSum = [&](Point place, const std::string& text) {
        addChild(makeTextAround(sums + place, text, 78, {.color = SUM_COLOR, .maxWidth = 230}));
    };
    addSum({-X, 130}, join(totals.boosters));
    // With no minutes this place stays empty, while the other two sums would show a 0.
    addSum({X, 130}, formatBoosterTime(totals.minutes));
    addSum({0, 330}, join(totals.diamonds));
}

DialogLook SeasonPassPrizedPurchaseDialog::look() const {
    return dressed({.frame = {s_pass_big_shop_dialogue_c3, 1260, 1250, -46, 760, {-60, -150}},
                    .title = getText("season_gold_pass_title"),
                    .phoneScale = PHONE_GROWTH,
                    .heroHeight = KEY_HEIGHT});
}

void SeasonPassPrizedPurchaseDialog::fill() {
    // Three cells and a margin on either side: 3 * 304 + 2 * 30 = 972. CELL must stay equal to
    // SIDE in createCell(), or the columns no longer fit the width.
    constexpr double CELL = 304, MARGIN = 30, WIDTH = 3 * CELL + 2 * MARGIN, TOP = 394, HEIGHT = 736;
    SeasonPassPurchaseDialog::fill();
    addCountdown({middle().x, 188}, {.maxWidth = 360, .size = 58});
    addText(getText("season_gold_pass_descr2"), {.y = 296, .size = 66, .width = 960, .height = 150});

    ScrollArea* prizes = addChild(make<ScrollArea>(WIDTH, HEIGHT));
    prizes->setPosition(middle().x - WIDTH / 2, TOP);
    prizes->setScrolls(false, true);
    prizes->setElastic(false);
    LayoutGroup* cells = make<LayoutGroup>(Layout{.columns = 3});
    // Steps up to and including the last completed one. If that is 4, step 4 still gets a cell and
    // step 5 doesn't; the fourth cell begins a new line.
    for (const SeasonPassSegmentData& step : season().table.segments)
        if (step.id <= season().lastCompletedSegment()) cells->addChild(createCell(step));
    prizes->content()->addChild(cells)->setX(MARGIN);
    // One picture serves both edges of the list, at 394 and at 394 + 736 = 1130, where it is
    // turned upside down. Both come after the list, to lie over cells that scroll past.
    for (const bool isUpper : {true, false}) {
        Node* edge = drawGraphics(s_pass_mask_line1_c1);
        edge->setPosition(middle().x, isUpper ? TOP : TOP + HEIGHT);
        edge->setScaleY(isUpper ? 1 : -1);
    }
}

// Shows the paid prize of a step, as the false in the key says. The parts are added from back to
// front: ground, picture, count.
Node* SeasonPassPrizedPurchaseDialog::createCell(const SeasonPassSegmentData& step) const {
    constexpr double SIDE = 304;
    const std::vector<GiftData> gifts = usableGifts(season(), {step.id, false});
    Group* cell = make<Group>();
    cell->addChild(makeTouchArea({0, 0, SIDE, SIDE}));  // the same room for each
    // Places are measured from the middle of the cell, so {62, 100} ends up at 152 + 62 = 214 and
    // 152 + 100 = 252. A part that is null is left out.
    const auto add = [&](Node* part, Point place) {
        if (part) cell->addChild(part)->setPosition(Point{SIDE / 2, SIDE / 2} + place);
    };
    add(ImageUtil::createStaticMovie(s_pass_golden_bage_bg_c2, art()), {});
    add(makePrizePicture(art(), step.paidGiftType, gifts, 190), {0, -6});
    add(makePrizeCount(art(), step.paidGiftType, gifts, gifts.empty() ? "" : "1"), {62, 100});
    return cell;
}

// ---- it is bought

DialogLook SeasonPassPurchaseSuccessfulDialog::look() const {
    return dressed({.frame = {s_pass_big_shop_dialogue_c2, 960, 1150, -46, 600},
                    .title = getText("congrats_all_levels"),
                    .closedBy = ClosedBy::BACK_KEY,
                    .phoneScale = PHONE_GROWTH});
}

void SeasonPassPurchaseSuccessfulDialog::fill() {
    // This window doesn't share the fill of the sale windows, so it takes its own hold and adds
    // its own lanterns. It isn't tied to the end of the season as they are.
    own(DiamondsBehind::hold());
    addMovie(s_pass_bg_shop_dialogue_reward_c2, {middle().x, 560}, 0.8);
    addText(getText("season_gold_key_descr1"), {.y = 700, .size = 70, .width = 780, .height = 150});
    addText(getText("season_gold_key_descr2"), {.y = 880, .size = 62, .width = 780, .height = 190});
    addPassButton({s_pass_btn_green_long_c1, getText("play_on_for"), 76, 400, "next"}, {middle().x, 1110},
                  on<&SeasonPassPurchaseSuccessfulDialog::forceClose>(this));
    addLanterns(s_pass_flashlight_color1_a2);
}

// ---- the first prize

void SeasonPassFirstPaidRewardDialog::fill() {
    constexpr double GAP = 440, ROW = 1270;
    own(DiamondsBehind::hold());
    const double top = DeviceInfo::safeZoneTop();
    // Whatever shall fade at the tap goes in here. The gifts have a group of their own, because
    // they leave in another way.
    _words = addChild(make<Group>());
    _words->addChild(makeTextAround({0, top + 240}, getText("congrats_all_levels"), 120,
                                    {.color = 0xFFE766, .maxWidth = 1200}));
    Movie* key = ImageUtil::createLoopPlayMovie(s_pass_bg_shop_dialogue_reward_key_a1, art());
    globalClock()->add(_words->addChild(key));
    key->setPosition(0, top + 600);
    _words->addChild(
        makeTextAround({0, top + 955}, getText("season_first_reward_descr"), 82, {.box = {1000, 200}}));

    _gifts = addChild(make<Group>());
    const auto count = static_cast<double>(_reward->items.size());
    // Centres the row on zero: three gifts stand at -440, 0 and 440, a single one at 0. The
    // exchange hands out the present place and moves on by one gap.
    double x = -GAP * (count - 1) / 2;
    for (const GiftBoosterData& gift : _reward->items) addGift(gift, {std::exchange(x, x + GAP), top + ROW});
    // Shrinks a row that is too wide and never enlarges one: four gifts need 1760, so a stage of
    // 1320 gives 0.75. The division is in doubles, so an empty reward yields infinity and the
    // scale stays 1.
    _gifts->setScale(std::min(1.0, DeviceInfo::stageWidth() / (GAP * count)));
    // Scaling works from the top of the group and would pull the row upwards. This gives back what
    // was lost: at 0.75 and a top of 0 the row lies at 952.5 + 317.5 = 1270 again.
    _gifts->setY((top + ROW) * (1 - _gifts->scale()));

    auto* tap = make<TapToActionElement>(getText("season_btn_tap_to_claim"), 900, 1).get();
    _words->addChild(tap->content());
    tap->setContentPosition({0, bannerTop() - 300});
    // Lies outside the words, so it doesn't fade with them. A further tap may still reach
    // sendOff(), which has to ignore it.
    Node* button = content()->addChild(makeScreenButton(on<&SeasonPassFirstPaidRewardDialog::sendOff>(this)));
    button->setName("claim");
}

void SeasonPassFirstPaidRewardDialog::addGift(const GiftBoosterData& gift, Point middle) {
    const std::vector<GiftData> one{gift};
    // One group for each gift, with shine, picture and count inside, because sendOff() moves the
    // children of _gifts one by one.
    Group* shown = _gifts->addChild(make<Group>());
    shown->setPosition(middle);
    Movie* shine = ImageUtil::createLoopPlayMovie(s_pass_icon_shine_c1_a1, art());
    shine->setAlpha(0.5);
    globalClock()->add(shown->addChild(shine));
    if (Node* picture = makePrizePicture(art(), "simple", one, 280)) shown->addChild(picture);
    if (Node* count = makePrizeCount(art(), "simple", one)) shown->addChild(count)->setPosition(0, 190);
}

/// They are the player's already: only the pictures go, the last one first.
void SeasonPassFirstPaidRewardDialog::sendOff() {
    constexpr double BETWEEN = 0.2, FLIGHT = 0.5;
    // An empty _words means that the pictures are on their way already. The exchange below sets
    // this mark at the first tap.
    if (isClosing() || !_words) return;
    tween(std::exchange(_words, nullptr), 0.25).to(ALPHA, 0);
    const int count = _gifts->childCount();
    for (int index = 0; index < count; ++index)
        tween(_gifts->childAt(index), FLIGHT)
            .delay(BETWEEN * (count - 1 - index))
            .to(Y, DeviceInfo::stageHeight() * 1.5)
            .ease("easeInBack");
    // The last flight to start is that of the first gift. With three it waits 0.4 and lands at
    // 0.9, and the window closes at 1.1, one interval later.
    after(BETWEEN * count + FLIGHT, [this] { forceClose(); });
}

}  // namespace game
