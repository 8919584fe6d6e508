/*
 * Shows one page of the album: its coloured ground, a progress bar or the word that it is
 * complete, and its items in three columns. fill draws the items first and reports them as seen
 * afterwards. The item views stay in _cells, for a tapped one is either enlarged or explained by a
 * hint. _large holds the enlarged picture with its darkness and its closing button, and being set
 * it blocks a second one.
 */
#include "game/events/collection/dialogs/CollectionSetDialog.h"

#include "game/events/collection/album/CollectionLogger.h"
#include "game/events/collection/names/ui.h"
#include "game/events/common/PrizeBar.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/rewards/BoosterIconFactory.h"

namespace game {

using namespace collection;

namespace {

constexpr double TITLE_BAND = 250, BAR_Y = 420;

}  // namespace

// Heights in this dialog count from here, so the screen's upper edge is at -top(), where the
// grounds and the darkness begin.
double CollectionSetDialog::top() const { return DeviceInfo::isPhoneLong() ? DeviceInfo::safeZoneTop() : 0; }

/// Its new items are marked this time, and then no more.
void CollectionSetDialog::fill() {
    closeWithAlbum();
    addGround();
    if (_set.isSetCompleted())
        addChild(makeTextAround({0, BAR_Y}, getText("collection_set_dg_compl"), 110,
                                {.maxWidth = 1000, .shadow = TextShadow{}}));
    else
        addBar();
    addItems();
    addCloseButton();
    CollectionLogger::logDialogShowing("Set");
    // Must follow addItems, which reads newItem for the badges. The data is saved only if the
    // album answers yes.
    if (album().saveSeenItems(_set.id)) collection()->save();
}

void CollectionSetDialog::addGround() {
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight(),
                 band = TITLE_BAND * (DeviceInfo::isPhoneLong() ? 1.2 : 1);
    // The names are put together from part and colour: "title_color_" with colorIndex 3 gives
    // "collections_title_color_3".
    const auto add = [&](std::string_view part, double itsHeight, bool isTouchable) {
        const auto name = PictureName::composed(join("collections_", part, _set.colorIndex));
        addChild(ImageUtil::createSquare(
            eventAtlas(_pageArt), name,
            {.x = -width / 2, .y = -top(), .width = width, .height = itsHeight, .touchable = isTouchable}));
    };
    add("color_", height, true);
    const auto pattern = StaticMovieName::composed(join("collection_bg_pattern_", _set.patternIndex, "_mc"));
    addChild(ImageUtil::createStaticMovie(pattern, eventLibrary(_pageArt), {.x = -width / 2, .y = -top()}));
    // The band starts at the screen's edge, so top() is added for it to end at band. On a long
    // phone that is 250 * 1.2 = 300, with the title at 150.
    add("title_color_", band + top(), false);
    addChild(
        makeTextAround({0, band / 2}, texts().page(_set), 120, {.maxWidth = 980, .shadow = TextShadow{}}));
}

void CollectionSetDialog::addBar() {
    Image* items = ImageUtil::createNewImage(eventAtlas(), cards_icon_s);
    items->alignPivot();
    Group* prize = make<Group>();
    // The icon may be missing; the prize then consists of its counter alone.
    if (Node* icon = BoosterIconFactory::createBoosterIcon(_set.giftData.bonusName, _set.giftData.count)) {
        prize->addChild(icon)->alignPivot();
        icon->setScale(_set.giftData.bonusName == "diamonds" ? 1.6 : 1.2);
    }
    addStill(collection_reward_counter_mc, {40, 76}, prize);
    prize->addChild(makeTextAround({40, 80}, BoosterIconFactory::formatPrizeCounterString(_set.giftData), 46,
                                   {.maxWidth = 104}));

    // The text is fetched now and kept in the callback together with the thing over which the hint
    // will appear.
    const auto explain = [this](Node* thing, TextKey text) {
        return tied([this, thing, words = getText(text)] { showHintOver(thing, words); });
    };
    PrizeBar* bar =
        addChild(makeBar({.view = items, .onTapped = explain(items, "collection_set_dg_pop_up2"_text)},
                         {.value = static_cast<double>(_set.items.size()),
                          .view = prize,
                          .onTapped = explain(prize, "collection_set_dg_pop_up3"_text)}));
    bar->setPosition({0, BAR_Y});
    bar->show(_set.getUniqItemsAmount());
}

// ---- the items

void CollectionSetDialog::addItems() {
    constexpr int COLUMNS = 3;
    // Tight means a shorter screen on which the banner takes some of the height. The rows then
    // begin higher, stand closer and have smaller cells.
    const bool isLong = DeviceInfo::isPhoneLong(),
               isTight = !isLong && bannerTop() < DeviceInfo::stageHeight();
    const Point step = isLong ? Point{370, 590} : isTight ? Point{340, 456} : Point{340, 504};
    const double first = isTight ? 660 : 734, scale = isLong ? 1.1 : isTight ? 0.9 : 1;
    Group* grid = addChild(make<Group>());
    grid->setScale(isLong ? 1.1 : 1);
    grid->setY(isLong ? 130 : 0);
    // A copy is sorted, so _set keeps its own order.
    std::vector<SetItem> items = _set.items;
    std::ranges::sort(items, {}, &SetItem::order);
    for (int place = 0; place < static_cast<int>(items.size()); ++place)
        addCell(grid, items[place], {(place % COLUMNS - 1) * step.x, first + place / COLUMNS * step.y},
                scale);
}

void CollectionSetDialog::addCell(Group* grid, const SetItem& item, Point place, double scale) {
    constexpr Rectangle AREA{-135, -150, 270, 360};
    // _cells holds the view, so the bare pointer in the button's callback stays good; when the
    // vector grows, only the references move.
    auto* cell =
        _cells
            .emplace_back(make<CollectionSetItemView>(
                item, itemArt(), ItemLook{.name = texts().item(_set, item.id), .isNew = item.newItem}))
            .get();
    grid->addChild(cell->content())->setPosition(place);
    cell->content()->setScale(scale);
    makeButtonOf(cell->content(), AREA, item.id, tied<TouchButton*>([this, cell] { onTapped(cell); }));
}

void CollectionSetDialog::onTapped(CollectionSetItemView* cell) {
    // An item that the player has grows large; for a missing one there is only a hint.
    if (cell->item().amount > 0) return enlarge(*cell);
    playSound(ClickS);
    showHintOver(cell->content(), getText("collection_set_dg_pop_up1"));
}

/// It grows out of its place, above all else, until the next tap.
void CollectionSetDialog::enlarge(const CollectionSetItemView& cell) {
    if (_large) return;
    playSound(StreakOpeningS);
    _large = addChild(make<Group>());
    Image* dark = ImageUtil::createSquare(uiAtlas(), ui::blackBackReal,
                                          {.x = -DeviceInfo::stageWidth() / 2,
                                           .y = -top(),
                                           .width = DeviceInfo::stageWidth(),
                                           .height = DeviceInfo::stageHeight()});
    _large->addChild(dark)->setAlpha(0);
    tween(dark, 0.2).to(ALPHA, 0.7);

    // A second view of the same item is made, so the one in the grid stays where it is.
    const auto item = make<CollectionSetItemView>(
        cell.item(), itemArt(), ItemLook{.name = texts().item(_set, cell.item().id), .hasGlow = true});
    Group* picture = _large->addChild(item->content());
    // The grid has its own scale and offset, so the cell's place goes by way of the screen into
    // the panel's coordinates. The picture then starts exactly over its cell.
    picture->setPosition(panel()->globalToLocal(cell.content()->localToGlobal({})));
    picture->setScale(0.1);
    tween(picture, 0.3).to(SCALE, 2).to(X, 0).to(Y, DeviceInfo::isPhoneLong() ? 1238 : 1000);

    // The id is copied, as the callback runs long after this method has returned. Closing also
    // takes the new badge off the item's cell in the grid.
    const auto close = [this, id = cell.item().id] {
        _large = free(_large);
        for (CollectionSetItemView* known : _cells)
            if (known->item().id == id) known->removeNewBadge();
    };
    // Added last, so it lies above the darkness and the picture and gets the tap wherever it
    // falls. It belongs to _large and goes with it.
    Node* anywhere = _large->addChild(makeScreenButton(tied<TouchButton*>(close)));
    anywhere->setPosition(-DeviceInfo::stageWidth() / 2, -top());
    anywhere->setName("put back");
}

}  // namespace game
