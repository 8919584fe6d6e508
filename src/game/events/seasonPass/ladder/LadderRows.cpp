/*
 * Draws the rows of the ladder and plays their movements. A row is built anew from its data by
 * each show(), which throws away what it held, so parts kept in fields are valid only until the
 * next one. Steps pass taps and claims on to the ladder, while the bank answers a tap itself with
 * a hint. The movements work on what show() has built and only add to the picture: they change
 * neither the progress nor the state of the row.
 */
#include "game/events/seasonPass/ladder/LadderRows.h"

#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassPrizeHintController.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/press/TouchEffectContainer.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/KitArt.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

using namespace seasonPass;

constexpr double COLUMN = 384, PRIZE_Y = 232, CELL_SIDE = 324;
// Measured from the middle of a cell. Tick and lock share the corner, and the movie of the opening
// lock is played there too.
constexpr Point CORNER{138, -130}, COUNT{110, 112}, CLAIM{0, 186};
constexpr double BANK_BAR = 970;

// Empties the row and returns a new group at half the stage's width. Children are therefore placed
// from the middle, as with the free prize at -384 and the paid one at 384.
Group* makeRowMiddle(ListRow* row) {
    row->removeChildren(Then::DISPOSE);
    Group* middle = row->addChild(make<Group>());
    middle->setX(DeviceInfo::stageWidth() / 2);
    return middle;
}

/// Where the player is, across the ladder.
Node* makePlaceLine(const SeasonPassMainDialog* ladder) {
    Image* line = ImageUtil::createNewImage(ladder->atlas(), s_pass_bg_green_line_main_s1);
    line->alignPivot(Align::CENTER, Align::START);
    line->setWidth(DeviceInfo::stageWidth());
    return line;
}

// Gives "free 3" or "paid 3". The touch area of the prize bears this name, and its claim button
// the same with "claim " before it.
std::string nameOf(SeasonPassPrize prize) { return join(prize.isFree ? "free " : "paid ", prize.segment); }

}  // namespace

/// Who has come to the end finds his line there.
void SeasonPassGroundRow::show(Object* row) {
    Group* middle = makeRowMiddle(this);
    middle->addChild(ImageUtil::createStaticMovie(_ground, _ladder->art()));
    const Season& season = _ladder->season();
    // While steps still wait to be opened, the line stays away from the foot, as the show has yet
    // to bring the player there.
    if (static_cast<LadderRow*>(row)->kind == LadderRow::FOOT && season.areAllSegmentsCompleted() &&
        season.progress.pendingSegmentsUpdate.empty())
        middle->addChild(makePlaceLine(_ladder));
}

// ---- a step

void SeasonPassSegmentRow::show(Object* shown) {
    // The cast is unchecked: the list must hand over a LadderRow.
    const auto& row = *static_cast<LadderRow*>(shown);
    for (Ref<Group>* cell : {&_free, &_paid}) *cell = free(*cell);  // the lesson may have lifted one out
    // The presses belong to the old cells. The exchange leaves the list empty for those that
    // createCell() adds below.
    for (const auto& press : std::exchange(_presses, {})) free(press);
    _middle = makeRowMiddle(this);
    add(ImageUtil::createStaticMovie(row.state.isOpen ? s_pass_bg_main_c1 : s_pass_bg_main_c2,
                                     _ladder->art()));
    addNumber(row.segment);
    if (_ladder->pass().hasLanterns) add(ImageUtil::createStaticMovie(s_pass_column_main_c2, _ladder->art()));
    _free = createCell({row.segment, true}, row.state.free);
    _paid = createCell({row.segment, false}, row.state.paid);
    // Set to null when there is no line, as the old one went with the old middle.
    _line = row.state.hasLine ? add(makePlaceLine(_ladder)) : nullptr;
    if (!row.state.hasClaimAll) return;
    // The button sits at the upper edge of the step, at 60, but once all segments are completed at
    // the lower one, at 480 - 60 = 420.
    const bool isBelow = _ladder->season().areAllSegmentsCompleted();
    Node* button = add(
        makePassButton(_ladder->art(), {s_pass_btn_green_c1, getText("btn_claim_all"), 60, 200, "claim all"},
                       on<&SeasonPassMainDialog::claimAll>(_ladder)),
        {0, isBelow ? HEIGHT - 60 : 60});
    button->setScale(1.1);
}

Node* SeasonPassSegmentRow::add(Node* part, Point place) {
    _middle->addChild(part)->setPosition(place);
    return part;
}

void SeasonPassSegmentRow::addNumber(int segment) {
    constexpr Point PLACE{0, 240};
    // A step numbered 0 or less shows a star in place of its number.
    if (segment > 0) {
        add(makePassText(_ladder->pass(), {}, join(segment), 76, 108), PLACE);
        return;
    }
    add(ImageUtil::createNewImage(_ladder->atlas(), star_small_icon_s1), PLACE)->alignPivot();
}

Group* SeasonPassSegmentRow::createCell(SeasonPassPrize prize, PrizeState state) {
    constexpr MovieName GOLDEN[] = {s_pass_golden_bage_bg_c1_01, s_pass_golden_bage_bg_c1_02,
                                    s_pass_golden_bage_bg_c1_03};
    LibraryFrondel* art = _ladder->art();
    const std::vector<GiftData> gifts = usableGifts(_ladder->season(), prize);
    // The result of find() is used unchecked, so the segment of a prize must be in the table.
    const std::string& kind = _ladder->season().table.find(prize.segment)->giftType(prize.isFree);
    Group* cell = make<Group>();
    add(cell, {prize.isFree ? -COLUMN : COLUMN, PRIZE_Y});
    // Leaves out a part that is null but still returns it. Only parts that surely exist may have a
    // call chained to them.
    const auto put = [cell](Node* part, Point place) {
        if (part) cell->addChild(part)->setPosition(place);
        return part;
    };
    if (prize.isFree)
        put(ImageUtil::createStaticMovie(s_pass_free_silver_bage_bg_c1, art), {});
    else
        globalClock()->add(static_cast<Movie*>(
            put(ImageUtil::createLoopPlayMovie(GOLDEN[MathUtils::getRandomInt(0, 2)], art), {})));
    put(makePrizePicture(art, kind, gifts, 226), {0, -10});
    // A prize that was taken has a tick and no count.
    if (state == PrizeState::TAKEN) {
        Node* tick = put(ImageUtil::createNewImage(_ladder->atlas(), s_pass_green_tick_bage_s1), CORNER);
        tick->alignPivot();
    } else {
        put(makePrizeCount(art, kind, gifts), COUNT);
    }
    if (isBehindLock(state))
        put(ImageUtil::createStaticMovie(s_pass_lock_bar_c1, art), CORNER)->setName("lock");

    // Covers the whole cell: 324 wide and shifted by -162, as places count from the middle. The
    // gifts are captured by value, since the local list ends with this method.
    put(makeUnseenButton({CELL_SIDE, CELL_SIDE},
                         on(_ladder, [=, ladder = _ladder] { ladder->tapPrize(prize, gifts, cell); })),
        {-CELL_SIDE / 2, -CELL_SIDE / 2})
        ->setName(nameOf(prize));
    // Added after the touch area, so that it lies above it and a tap on it claims instead of
    // opening the prize's details.
    if (state == PrizeState::READY)
        put(makePassButton(
                art, {s_pass_btn_green_c1, getText("season_btn_claim"), 60, 200, "claim " + nameOf(prize)},
                on(_ladder, [=, ladder = _ladder] { ladder->claim(prize, gifts); })),
            CLAIM);
    givesWay(cell);
    return cell;
}

/// As a whole, also to a finger that claims.
void SeasonPassSegmentRow::givesWay(Group* cell) {
    const auto press = make<TouchEffectContainer>(cell);
    press->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(cell));
    // Kept so that the next show() can free them.
    _presses.push_back(press);
}

// The movie joins the picture at once, and only its running waits for the delay. The delayed call
// is bound to the movie, not to the row.
void SeasonPassSegmentRow::play(MovieName name, Group* parent, Point place, double delay) {
    Movie* movie = parent->addChild(ImageUtil::createOnePlayMovie(name, _ladder->art()));
    movie->setPosition(place);
    globalClock()->delayCall(on(movie, [movie] { globalClock()->add(movie); }), delay);
}

void SeasonPassSegmentRow::open() {
    Node* light = ImageUtil::createStaticMovie(s_pass_bg_main_c1, _ladder->art());
    // Index 1 is just above the ground of the row, so the light covers that ground but not the
    // number and the prizes.
    _middle->addChildAt(light, 1);
    light->setAlpha(0);
    globalClock()->tween(light, 0.3).delay(0.1).to(ALPHA, 1);
    // The still line makes room for the movie that takes its place.
    _line = free(_line);
    play(s_pass_bg_green_line_main_a1, _middle, {});
}

void SeasonPassSegmentRow::growLine() { play(s_pass_bg_green_line_main_a2, _middle, {}, 0.3); }

void SeasonPassSegmentRow::unlock() {
    Node* lock = _paid->childByName("lock");
    // Without a lock there is nothing to play, so a call for a paid prize that is open already
    // does no harm.
    if (!lock) return;
    free(lock);
    play(s_pass_lock_bar_c2, _paid, CORNER);
}

// ---- the bank

void SeasonPassBonusBankRow::show(Object*) {
    const Season& season = _ladder->season();
    LibraryFrondel* art = _ladder->art();
    Group* middle = makeRowMiddle(this);
    middle->addChild(ImageUtil::createStaticMovie(s_pass_bg_main_c5, art));
    Movie* house = middle->addChild(ImageUtil::createLoopPlayMovie(bonus_bank_bg_mc, art));
    house->setY(HEIGHT / 2);
    globalClock()->add(house);
    const PassLook& look = _ladder->pass();
    middle->addChild(makePassText(look, {-170, 100}, getText("season_bonus_bank_title"), 84, 900));
    middle->addChild(
        makePassText(look, {-250, HEIGHT / 2}, getText(bankWords(season).description), 58, -1, {484, 330}));
    // The old bar went with the old middle. Null also tells rise() that there is no bar to move.
    _filling = nullptr;
    // Whoever has completed all segments sees the bar without having paid too, and then together
    // with the lock.
    if (season.progress.paidPrizesUnlocked || season.areAllSegmentsCompleted()) addBar(middle);
    _lock = nullptr;
    if (!season.progress.paidPrizesUnlocked) {
        _lock = middle->addChild(ImageUtil::createPsevStaticMovie(Locked_icon_animation_mc, art));
        _lock->setPosition(354, 500);
    }
    // Added last, to lie over everything else. At 1200 wide and shifted by -600 it is centred in
    // the row.
    TouchButton* whole =
        middle->addChild(makeUnseenButton({1200, 760}, on<&SeasonPassBonusBankRow::onTap>(this)));
    whole->setPosition(-600, 0);
    whole->setName("bank");
}

/// As the player saw it last.
int SeasonPassBonusBankRow::shownDiamonds() const {
    const Season& season = _ladder->season();
    const int points = season.pointsInBank() - season.progress.pendingUpdatePoints;
    return std::min(season.diamondsOf(points), season.bank.maxCapacity);
}

void SeasonPassBonusBankRow::addBar(Group* middle) {
    constexpr Point PLACE{-505, 690}, INSIDE{20, 20};
    constexpr double INSIDE_HEIGHT = 70;
    Group* bar = middle->addChild(make<Group>());
    bar->setPosition(PLACE);
    bar->addChild(ImageUtil::createStaticMovie(progress_bar_bg, _ladder->art()));
    // Between ground and front, so that the front frames the filling.
    _filling = bar->addChild(ImageUtil::createNewImage(_ladder->atlas(), progress_bar_line_el));
    _filling->setPosition(INSIDE);
    _filling->setHeight(INSIDE_HEIGHT);
    bar->addChild(ImageUtil::createStaticMovie(progress_bar_fg, _ladder->art()));
    _count = bar->addChild(makePassText(_ladder->pass(), {505, 52}, "0", 60, 400));
    _diamond = bar->addChild(ImageUtil::createNewImage(_ladder->atlas(), ui::diamonds, {.rotation = 12}));
    _diamond->alignPivot();
    _diamond->setPosition(990, 50);
    const int diamonds = shownDiamonds(), most = _ladder->season().bank.maxCapacity;
    // A share of the full width: 30 of 120 diamonds give 970 * 30 / 120 = 242.5. The 1 prevents a
    // division by zero for a bank without capacity.
    _filling->setWidth(BANK_BAR * diamonds / std::max(1, most));
    _count->setText(join(diamonds, "/", most));
}

void SeasonPassBonusBankRow::rise() {
    constexpr double FILLS = 0.6, BOUNCES = 0.2;
    if (!_filling) return;
    // Read once at the start, so bar and text end at the same amount even if the progress changes
    // meanwhile. The text follows when the bar has arrived, and the diamond begins to bounce at
    // that moment.
    const int diamonds = shownDiamonds(), most = _ladder->season().bank.maxCapacity;
    SmartTextField* count = _count;
    globalClock()
        ->tween(_filling, FILLS)
        .to(WIDTH, BANK_BAR * diamonds / std::max(1, most))
        .onComplete(on(count, [=] { count->setText(join(diamonds, "/", most)); }));
    globalClock()->tween(_diamond, BOUNCES).delay(FILLS).to(SCALE, 1.3).repeat(2, true);
}

void SeasonPassBonusBankRow::onTap() {
    playSound(ClickS);
    if (_lock) {
        // Rewound first, so that each tap plays the movie from its beginning.
        _lock->goTo(0)->playOnce();
        globalClock()->add(_lock);
    }
    // The row scrolls with the list, so the place is converted to that of the stage at the moment
    // of the tap.
    _ladder->hint()->show(getText(bankWords(_ladder->season()).hint),
                          localToGlobal({DeviceInfo::stageWidth() / 2, 60}));
}

}  // namespace game
