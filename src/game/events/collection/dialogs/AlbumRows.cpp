/*
 * Draws the album as list rows of two pages each. AlbumPair::of sorts the sets and packs them in
 * twos, and the list hands such a pair to AlbumRow::show, which builds the row anew from it. Each
 * cell gets its picture and name first and then one of three endings, chosen by how far the set is
 * filled. A tap on a cell goes back to the dialog with the order of the set, so the rows keep no
 * state but the left cell, which the first lesson needs.
 */
#include "game/events/collection/dialogs/AlbumRows.h"

#include "game/events/collection/dialogs/CollectionMainDialog.h"
#include "game/events/collection/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/LiveContent.h"
#include "game/rewards/BoosterIconFactory.h"

namespace game {

using namespace collection;

namespace {

constexpr double CELL_BAR = 356;
constexpr Point STATE{0, 212};

}  // namespace

// Sorts its own copy, so the album keeps its order. Five sets give pairs starting at 0, 2 and 4,
// and std::min ends the last at 5, which leaves it with one set. No sets give no pairs, so a pair
// made here has at least one set, and show relies on that.
std::vector<Ref<Object>> AlbumPair::of(std::vector<CollectionSet> sets) {
    std::ranges::sort(sets, {}, &CollectionSet::order);
    std::vector<Ref<Object>> pairs;
    for (size_t left = 0; left < sets.size(); left += 2) {
        const auto pair = make<AlbumPair>();
        pair->sets.assign(sets.begin() + left, sets.begin() + std::min(left + 2, sets.size()));
        pairs.push_back(pair);
    }
    return pairs;
}

// Takes only an AlbumPair, since the cast isn't checked. The old cells are disposed of first,
// because the same row can be shown again with another pair; a cell got earlier from leftCell() is
// then no longer in the row.
void AlbumRow::show(Object* row) {
    constexpr double LEFT = 436, RIGHT = 1102;
    const auto& sets = static_cast<AlbumPair*>(row)->sets;
    removeChildren(Then::DISPOSE);
    _left = addCell(sets[0], LEFT);
    if (sets.size() > 1) addCell(sets[1], RIGHT);
}

Node* AlbumRow::add(Group* cell, Node* part, Point place) {
    cell->addChild(part)->setPosition(place);
    return part;
}

// The parts are added from back to front: coloured frame, picture, container, then name, state and
// counter. Changing the order changes what covers what.
Group* AlbumRow::addCell(const CollectionSet& set, double x) {
    constexpr Point PICTURE{0, -62}, NAME{0, 136}, CORNER{172, -270}, AREA{400, 630};
    LibraryFrondel* art = _dialog->library();
    Group* cell = make<Group>();
    add(this, cell, {x, HEIGHT / 2});
    cell->setScale(DeviceInfo::isPhoneLong() ? 1.24 : 1.1);
    const auto frame = StaticMovieName::composed(join("color_conteiner_", set.colorIndex, "_mc"));
    add(cell, ImageUtil::createStaticMovie(frame, art), {});
    const auto cover = PictureName::composed(join("item_", set.order, "_", set.titleItem));
    Node* picture = add(cell, ImageUtil::createNewImage(_dialog->atlas(), cover), PICTURE);
    picture->alignPivot();
    picture->setScale(1.36);
    add(cell, ImageUtil::createStaticMovie(collection_conteiner_bg, art), {});
    cell->addChild(makeTextAround(NAME, AlbumDialog::texts().page(set), 54,
                                  {.color = Style::COLOR_BROWN, .maxWidth = 316}));
    addState(cell, set);
    if (const int newItems = set.newItems()) {
        add(cell, ImageUtil::createNewImage(_dialog->atlas(), collection_counter_bg), CORNER)->alignPivot();
        cell->addChild(makeTextAround(CORNER + Point{0, 4}, join(newItems), 56, {.maxWidth = 70}));
    }
    // The order is copied into the callback, because set is only a reference to something in the
    // row's pair. openSet looks the set up again by that number.
    makeButtonOf(cell, AREA, join("page ", set.order),
                 on(_dialog, [dialog = _dialog, order = set.order] { dialog->openSet(order); }));
    return cell;
}

// An unfinished set shows its bar and reward, a finished one with new items a play badge, and a
// finished one without them a tick. The new items must be asked about before the tick is drawn, as
// both cases are completed sets.
void AlbumRow::addState(Group* cell, const CollectionSet& set) {
    if (!set.isSetCompleted()) {
        addBar(cell, set);
        return addReward(cell, set.giftData);
    }
    if (set.newItems() > 0) {
        Group* badge = make<Group>();
        add(cell, badge, STATE);
        add(badge, ImageUtil::createNewImage(_dialog->atlas(), btn_green_bg), {})->alignPivot();
        badge->addChild(makeTextAround({0, 2}, getText("mrs_closed_book_play_btn"), 52,
                                       {.maxWidth = 250, .shadow = TextShadow{}}));
        _dialog->own(make<LiveContent>(badge));
        return;
    }
    Node* tick =
        add(cell, ImageUtil::createNewImage(_dialog->atlas(), collection_completed_icon), {-130, STATE.y});
    tick->alignPivot();
    tick->setScale(0.6);
    cell->addChild(makeTextAround({30, STATE.y - 2}, getText("collection_set_dg_compl"), 46,
                                  {.maxWidth = 230, .shadow = TextShadow{}}));
}

void AlbumRow::addBar(Group* cell, const CollectionSet& set) {
    const int current = set.getUniqItemsAmount(), total = static_cast<int>(set.items.size());
    add(cell, ImageUtil::createStaticMovie(Collection_progress_b_mc, _dialog->library()), STATE);
    if (current > 0) {
        Node* filling = add(cell, ImageUtil::createNewImage(_dialog->atlas(), main_header_progress_b_e3),
                            STATE - Point{CELL_BAR / 2, 0});
        // With its pivot at the left end, the filling grows to the right from 178 left of the
        // middle. For 4 of 9 items it is 356 * 4 / 9, about 158 wide; CELL_BAR is a double, so
        // nothing is cut off in the division.
        filling->alignPivot(Align::START, Align::CENTER);
        filling->setWidth(CELL_BAR * current / total);
    }
    add(cell, ImageUtil::createStaticMovie(Progress_bat_boarder_mc, _dialog->library()), STATE);
    cell->addChild(
        makeTextAround(STATE + Point{0, 4}, join(current, "/", total), 52, {.shadow = TextShadow{}}));
}

void AlbumRow::addReward(Group* cell, const GiftData& gift) {
    constexpr Point PLACE{174, 200}, COUNT{174, 236};  // the page's name stays free
    // There may be no icon for a bonus; the plate and its count are drawn even then.
    if (Node* icon = BoosterIconFactory::createBoosterIcon(gift.bonusName, gift.count)) {
        add(cell, icon, PLACE)->alignPivot();
        icon->setScale(gift.bonusName == "diamonds" ? 0.76 : 0.58);
    }
    Node* plate =
        add(cell, ImageUtil::createStaticMovie(collection_reward_counter_mc, _dialog->library()), COUNT);
    plate->setScale(0.8);
    cell->addChild(makeTextAround(COUNT + Point{0, 3}, BoosterIconFactory::formatPrizeCounterString(gift), 44,
                                  {.maxWidth = 84}));
}

}  // namespace game
