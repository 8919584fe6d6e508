/*
 * Shows one screen of dropped items and then sends them away. begin sorts them, finds their places
 * and pops them out in turn; the last to open dispatches showAnimationCompleted.
 * startHideAnimation turns doubles into crowns that fly to a panel, and sends the others towards
 * the album. Both ways end in onGone, which completes the step after the last item. _items and
 * _views share their indices, so the sorting has to come before the views are made, and the order
 * must not change afterwards.
 */
#include "game/events/collection/rewards/DroppedItemsStep.h"

#include "game/events/collection/album/AlbumTexts.h"
#include "game/events/collection/dialogs/CrownsPanel.h"
#include "game/events/collection/names/collection_marks.h"
#include "game/events/collection/names/gifts.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/rewards/effect/ItemsTransformConfig.h"
#include "game/rewards/effect/RewardItem.h"

namespace game {

namespace {

constexpr double BETWEEN_ITEMS = 0.25;

/// It swings out to the left.
Path bowTo(Point start, Point end) {
    // The bend is 10 to 25 percent of the distance: over 1000 units the middle point lies 100 to
    // 250 to the left of the straight line.
    const double swing = (end - start).length() * MathUtils::getRandomInt(10, 25) / 100;
    return Path({(start + end) * 0.5 - Point{swing, 0}, end});
}

}  // namespace

int DroppedItemsStep::crownsOf(const std::vector<SetItem>& items) {
    int crowns = 0;
    // A double is worth its rarity, a first copy nothing: rarities 3 and 5 with amounts 2 and 1
    // give 3 crowns.
    for (const SetItem& item : items) crowns += isDouble(item) ? item.rarity : 0;
    return crowns;
}

void DroppedItemsStep::begin() {
    // Without views no callback would ever dispatch showAnimationCompleted, and the showing would
    // wait for good.
    if (_items.empty()) return complete();
    setTitle(getText("collection_your_decor_title"));
    // Tuples are compared from left to right and std::greater puts the largest first: gold before
    // the rest, then by newItem, then the higher rarity. Equal items come in no fixed order.
    std::ranges::sort(_items, std::greater(), [](const SetItem& item) {
        return std::tuple(item.isGold(), item.newItem, item.rarity);
    });
    const std::vector<Point> spots = places();
    const AlbumTexts texts{collection()->eventName()};
    for (size_t index = 0; index < _items.size(); ++index) {
        const SetItem& item = _items[index];
        // The album may find no set for an item; a space then takes the place of its name.
        const CollectionSet* set = collection()->album().getSetForItem(item.id);
        const auto picture =
            make<CollectionSetItemView>(item, itemArt(),
                                        ItemLook{.name = set ? texts.item(*set, item.id) : " ",
                                                 .isNew = !isDouble(item),
                                                 .hasLight = !isDouble(item)});
        picture->content()->setScale(DeviceInfo::isPhoneLong() ? 1.2 : 1);
        RewardItem* view = _views.emplace_back(own(make<RewardItem>(picture->content(), spots[index])));
        effectsContainer->addChild(view->content());
        // The pops start 0.25 apart, so the sixth begins at 1.25. The count of opened views, not
        // the last index, decides when all are there.
        view->popOut(BETWEEN_ITEMS * static_cast<double>(index), tied([this] {
                         if (++_openedCount == _views.size()) showAnimationCompleted.dispatch();
                     }));
    }
}

/// Three in a row; a last row that isn't full stands in the middle.
std::vector<Point> DroppedItemsStep::places() const {
    constexpr Rectangle AREA{-380, -200, 776, 800};
    constexpr size_t COLUMNS = 3;
    constexpr double OUTWARDS = 90, LOWER = 110;
    std::vector<Point> places = ItemsTransformConfig::getPositionForThreeInRow(_items.size(), AREA);
    // Five items give rest 2 and full 3, so places 3 and 4 are the row to be centred. With rest 0
    // the loop below has nothing to do.
    const size_t rest = places.size() % COLUMNS, full = places.size() - rest;
    const double step = std::floor(AREA.width / static_cast<double>(rest + 1));
    for (size_t place = full; place < places.size(); ++place) {
        // A single item gets a step of 388 and stands at x = -380 + 388 = 8. Two get a step of 258
        // and are pushed apart by 90 each, to -380 + 258 - 90 = -212 and -380 + 516 + 90 = 226.
        const double way = rest == 1 ? 0 : place == full ? -OUTWARDS : OUTWARDS;
        places[place].x = AREA.x + step * static_cast<double>(place - full + 1) + way;
    }
    // On a long phone the last row goes down by 110 if it isn't full, and so does the second row
    // of exactly six. Three items stay where they are, since full is 3 then.
    if (DeviceInfo::isPhoneLong())
        for (size_t place = places.size() == 2 * COLUMNS ? COLUMNS : full; place < places.size(); ++place)
            places[place].y += LOWER;
    return places;
}

// ---- away with them

void DroppedItemsStep::startHideAnimation() {
    constexpr double UNTIL_CROWNS_ARE_GONE = 2;
    const bool hasDoubles = std::ranges::any_of(_items, isDouble);
    // The panel has to be there before the first crown takes off, since flyToPanel aims at it.
    if (hasDoubles) showPanel();
    for (size_t index = 0; index < _items.size(); ++index) {
        // The first leaves after 0.25. New items wait 2 seconds more if there are doubles, so a
        // new one in third place starts at 0.75 + 2 = 2.75.
        const double delay = BETWEEN_ITEMS * static_cast<double>(index + 1);
        if (isDouble(_items[index]))
            turnToCrowns(_views[index], _items[index], delay);
        else
            flyToAlbum(_views[index], index, delay + (hasDoubles ? UNTIL_CROWNS_ARE_GONE : 0));
    }
}

void DroppedItemsStep::flyToAlbum(RewardItem* view, size_t index, double delay) {
    constexpr double SECONDS = 0.6;
    Group* picture = view->content();
    // The aim moves 50 to the right with each index: item 0 goes to x -50, item 3 to x 100.
    const Point end{-50 + 50 * static_cast<double>(index), DeviceInfo::stageHeight() - 700};
    tween(picture, SECONDS).delay(delay).to(SCALE, 0.1).to(ROTATION, toRadians(-36)).ease("easeInCirc");
    tween(picture, SECONDS)
        .delay(delay)
        .along(bowTo(picture->position(), end))
        .ease("easeInCirc")
        .onComplete(tied([this, view] {
            // The view is freed first, because onGone may complete the step.
            free(view);
            onGone();
        }));
}

void DroppedItemsStep::showPanel() {
    const bool isLong = DeviceInfo::isPhoneLong();
    // The album's number already holds the crowns of this screen and of those behind it, so both
    // are taken off for the start. With 20 in the album, 3 for later and 5 here, the panel starts
    // at 12 and onGone raises it to 17.
    const int crowns = collection()->album().crowns() - _laterCrowns;
    _panel = own(make<CrownsPanel>(lights(), crowns - crownsOf(_items)));
    Group* picture = effectsContainer->addChild(_panel->content());
    picture->setPosition(-2000, isLong ? -700 : -450);
    picture->setScale(isLong ? 1 : 0.8);
    tween(picture, 0.5).to(X, -DeviceInfo::stageWidth() / 2).ease("easeOutBack");
}

/// A flash, and in the place of the ball a crown with what it is worth.
void DroppedItemsStep::turnToCrowns(RewardItem* view, const SetItem& item, double delay) {
    tween(view->content(), 0.1).delay(delay).to(SCALE, 0.1).to(ALPHA, 0).onComplete(tied([this, view, item] {
        // Read before the view is freed, since the crown, the flash and the number all need it.
        // The item was captured as a copy.
        const Point place = view->content()->position();
        free(view);
        addMovie(collection::vfx_glow_mc, place, false);
        Node* crown = own(effectsContainer->addChild(make<Group>()));
        crown->setPosition(place);
        crown->setScale(1.4);
        Node* picture = static_cast<Group*>(crown)->addChild(
            ImageUtil::createNewImage(itemArt().atlas, collection::crown_active));
        picture->alignPivot();
        tween(crown, 0.25).to(SCALE, 2.62).ease("easeOutBack");

        // The number is put beside the crown and not into it, so the crown's growing doesn't scale
        // it.
        SmartTextField* worth = effectsContainer->addChild(
            makeTextAround(place + Point{42, -82}, join(item.rarity), 80, {.shadow = TextShadow{}}));
        own(worth)->setScale(0.1);
        tween(worth, 1 / 12.0).to(SCALE, 1).ease("easeOutBack");
        // Crown and number stay for as long as the flash lasts; then the number goes and the crown
        // takes off.
        after(lights()->lengthOf(collection::vfx_glow_mc), [this, crown, worth] {
            free(worth);
            flyToPanel(crown);
        });
    }));
}

void DroppedItemsStep::flyToPanel(Node* crown) {
    constexpr double SPEED = 1500, BETWEEN_SPARKS = 2.0 / 60;
    // The aim is fixed at take-off, from where the panel stands at that moment.
    const Point end = _panel->content()->position() + Point{100, -30};
    const double seconds = (end - crown->position()).length() / SPEED;
    // Thirty times a second a spark is left where the crown is just then. The call repeats until
    // it is freed, which has to happen before the crown that it reads is freed.
    DelayedCall* sparks = every(BETWEEN_SPARKS, [this, crown] {
        effectsContainer->addChild(make<BoosterParticle>(crown->position())->content());
    });
    after(seconds / 2, [] { playSound(Star3S); });
    tween(crown, seconds).to(ROTATION, toRadians(-36));
    tween(crown, seconds)
        .along(bowTo(crown->position(), end))
        .ease("easeInCirc")
        .onComplete(tied([this, crown, sparks] {
            free(sparks);
            free(crown);
            _panel->shine();
            onGone();
        }));
}

void DroppedItemsStep::onGone() {
    constexpr double UNTIL_READ = 1.4;  // the last crown's flash covers the number for a second
    // Crowns and new items are counted together, so the panel shows its new total only when the
    // new ones have gone too. Without doubles there is no panel, and the step ends at once.
    if (++_goneCount < _items.size()) return;
    if (!_panel) return complete();
    _panel->show(collection()->album().crowns() - _laterCrowns);
    Group* picture = _panel->content();
    tween(picture, 0.3)
        .delay(UNTIL_READ)
        .to(X, picture->x() - 300)
        .ease("easeInBack")
        .onComplete(on<&DroppedItemsStep::complete>(this));
}

}  // namespace game
