/*
 * Shows the winged chest or its key at its level on the map, and follows the manager without
 * changing its state directly. On each change of state, and when the art arrives, it works out
 * what is due and compares that with what is shown. Only a difference makes the old figure shrink
 * and the new one grow. A change of state also brings the button, the candies and the dialog for a
 * lost key up to date. Taps on the figure open a bubble with the gifts or a hint.
 */
#include "game/events/levelUp/strip/LevelUpMapElement.h"

#include "game/app/Application.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/EventSupplies.h"
#include "game/calendar/Events.h"
#include "game/calendar/TimerElement.h"
#include "game/events/levelUp/LevelUpArt.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/levelUp/names/Sounds.h"
#include "game/events/levelUp/names/chest_map.h"
#include "game/events/levelUp/strip/LevelUpMapButton.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/CollectiblesManager.h"
#include "game/names/Sounds.h"
#include "game/names/levelMap.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

using namespace levelUp;

constexpr double GROWING = 0.6;

LevelUpManager* chestEvent() { return LevelUpManager::getInstance(); }
LibraryFrondel* mapArt() { return eventLibrary(LevelUpArt::mapSet()); }

double fullScale() { return DeviceInfo::isPhoneLong() ? 1.6 : 1; }

/// Near the top of the screen a bubble hangs below.
bool isAtTheTop(int level) {
    // Levels 8 and 9 give 9 and 10 and count as the top, as do 19 and 20; level 10 gives 0 and
    // does not.
    const int place = (level + 1) % 11;
    return place == 9 || place == 10;
}

}  // namespace

void LevelUpMapElement::build() {
    QuickView::build();
    refresh();
    // Set after the first refresh, so that what is already there when the map is built stands at
    // once, and only what comes later grows with a sound.
    _isNew = true;
    listen(chestEvent()->stateChangedEvent, on<&LevelUpMapElement::onStateChanged>(this));
    listen(singleton<EventSupplies>()->artArrived, on<&LevelUpMapElement::refresh>(this));
}

/// Who looks on as the key's time runs out hears of it at once. Levels with other candies are drawn anew, and
/// this with them.
void LevelUpMapElement::onStateChanged() {
    refresh();
    // Noted before the icons are updated, because only a button that wasn't there before is to
    // grow.
    const bool hadButton = EventMap::get().icon(LevelUpMapButton::PLACE);
    if (hadButton != LevelUpMapButton::isDue()) EventMap::get().updateIcons();
    if (!hadButton) showNewButton();
    CollectiblesManager::tryToInitCollectibles();
    Screen* map = EventMap::get().screen();
    if (map && chestEvent()->state() == LevelUpData::LOSS_TO_TELL)
        map->after(GROWING, [] { EventMap::get().ask("levelUpKeyLost"); });
    // Comes last, since it may draw the levels anew and replace this element.
    EventMap::get().updateLevels();
}

/// It grows out of its middle.
void LevelUpMapElement::showNewButton() {
    constexpr Point MIDDLE{110, 110};
    Node* button = EventMap::get().icon(LevelUpMapButton::PLACE);
    if (!button) return;
    const Point place = button->position();
    const double scale = button->scaleX();
    // The button scales about its corner, so position and scale move together to keep its middle
    // still. At scale 1 it starts 110 to the right and below; halfway it is 55 away with half its
    // size.
    button->setPosition(place + MIDDLE * scale);
    button->setScale(0);
    tween(button, 0.4).to(X, place.x).to(Y, place.y).to(SCALE, scale).ease("easeOutBack");
}

LevelUpMapElement::Shown LevelUpMapElement::due() {
    const int state = chestEvent()->state();
    if (!mapArt()) return NOTHING;
    // What has been reached stays in sight until the manager's arrive step moves the state on. A
    // level of -1 lies behind the last one and has no place on the map.
    if (state == LevelUpData::CHEST || state == LevelUpData::CHEST_REACHED)
        return chestEvent()->chestLevel() > 0 ? CHEST : NOTHING;
    if (state == LevelUpData::KEY || state == LevelUpData::KEY_REACHED)
        return chestEvent()->keyLevel() > 0 ? KEY : NOTHING;
    return NOTHING;
}

void LevelUpMapElement::refresh() {
    const Shown next = due();
    // From CHEST to CHEST_REACHED nothing changes to the eye, so the figure isn't built again.
    if (next == _shown) return;
    if (_shown != NOTHING) hide();
    // Changed only after hide(), which still needs to know what was shown.
    _shown = next;
    if (next != NOTHING) show(next);
}

void LevelUpMapElement::show(Shown shown) {
    const int level = shown == CHEST ? chestEvent()->chestLevel() : chestEvent()->keyLevel();
    _figure = addChild(make<Group>());
    _figure->setPosition(EventMap::get().placeOfLevel(level));
    _figure->setScale(fullScale());
    shown == CHEST ? addChest() : addKey();
    Node* area = _figure->addChild(makeUnseenButton({260, 230}, tied<TouchButton*>([this] { onTapped(); })));
    // Half the size to the left and above, which puts the middle of the area on the figure's own
    // point.
    area->setPosition(-130, -115);
    area->setName(shown == CHEST ? "winged chest" : "chest key");
    if (!_isNew) return;
    if (shown == CHEST) playSound(LUAppearS);
    _figure->setScale(0);
    // The chest is heard as it starts to grow, the key only once it stands.
    tween(_figure, GROWING).to(SCALE, fullScale()).ease("easeOutBack").onComplete(tied([shown] {
        if (shown == KEY) playSound(LUKeyS);
    }));
}

void LevelUpMapElement::hide() {
    _bubble = free(_bubble);
    // The field is emptied at once, so that show() can fill it with the next figure while the old
    // one is still shrinking.
    Group* figure = std::exchange(_figure, nullptr);
    figure->setTouchable(false);
    if (_shown == KEY) playSound(MittenS);
    // A key that was reached only shrinks; one whose time ran out vanishes in a puff as well.
    if (chestEvent()->state() == LevelUpData::LOSS_TO_TELL) {
        Movie* puff = addChild(ImageUtil::createOnePlayMovie(key_disappear, mapArt()));
        puff->setPosition(figure->position());
        globalClock()->add(puff);
    }
    tween(figure, GROWING).to(SCALE, 0).ease("easeInBack").onComplete(tied([figure] { free(figure); }));
}

void LevelUpMapElement::addChest() {
    Movie* chest = ImageUtil::createLoopPlayMovie(chest_idle_for_level_map, mapArt());
    chest->setScale(0.64);
    _figure->addChild(chest);
    globalClock()->add(chest);
    if (CollectiblesManager::isHaveCollectibleOnLevel(chestEvent()->chestLevel() + 1)) addCandy();
}

/// Where the level's own one lies, which the wings would hide.
void LevelUpMapElement::addCandy() {
    Movie* candy = ImageUtil::createLoopPlayMovie(levelMap::CandyIconLevelAnim, app()->levelMapAnimationLib,
                                                  {.x = -150, .y = -124});
    candy->setScale(0.84);
    _figure->addChild(candy);
    globalClock()->add(candy);
}

void LevelUpMapElement::addKey() {
    constexpr Point KEY_PLACE{64, -24};
    addCountdown();
    Movie* key = ImageUtil::createLoopPlayMovie(key_time_line_orange_key2_key, mapArt(),
                                                {.x = KEY_PLACE.x, .y = KEY_PLACE.y});
    _figure->addChild(key);
    globalClock()->add(key);
}

/// The chest's manager decides what the end of the time means.
void LevelUpMapElement::addCountdown() {
    constexpr Point PLATE{-44, -96};  // its end lies below the key
    const Span left = chestEvent()->timeForKeyEnd();
    // Without time left there is no plate and no timer, but addKey still adds the key itself.
    if (left <= 0ms) return;
    Node* plate = _figure->addChild(ImageUtil::createStaticMovie(key_time_line_orange_txt2, mapArt()));
    plate->setPosition(PLATE);
    plate->setScale(0.6);
    const auto timer =
        make<TimerElement>(TimerLook{.maxWidth = 134, .size = 46, .color = WHITE, .mode = TimerData::SHORT});
    _figure->addChild(timer->content());
    timer->setPosition(PLATE - Point{20, 26});
    // The manager is asked 0.1 seconds after the end of the time and not from within the timer's
    // own event. If the state changes then, refresh() takes the key away.
    listen(timer->TimerExpiredEvent,
           [this] { after(0.1, [] { chestEvent()->refreshEventDataFromConfig(); }); });
    timer->StartTimer(left);
}

/// Above the avatars. A second tap closes the gifts; words stay until they have been read.
void LevelUpMapElement::onTapped() {
    playSound(ClickS);
    const bool isChest = _shown == CHEST;
    if (_bubble && !isChest) return;
    if (_bubble) return _bubble->startHideAnimation();
    const auto gifts = GiftBoosterData::convertToGiftData(chestEvent()->getGiftData());
    // A chest without gifts has nothing to show, while the key's text doesn't depend on them.
    if (isChest && gifts.empty()) return;
    const bool isBelow = isAtTheTop(isChest ? chestEvent()->chestLevel() : chestEvent()->keyLevel());
    const double above = isChest ? -90 : -150;  // the key's time stays in sight
    // The distance grows with the figure: on a long phone the chest's bubble is 144 above its
    // point, or 112 below it near the top.
    const Point place = _figure->position() + Point{0, (isBelow ? 70 : above) * fullScale()};
    _bubble =
        addFittingPopup(content()->parent(), place, isBelow, [&](const CommonGiftsPopupFactory& bubbles) {
            return isChest ? bubbles.createPrizePopup(gifts)
                           : bubbles.createTextPopup(getText("level_up_pop_up_key_prize"));
        });
    listen(_bubble->hideAnimationCompleted, [this] { _bubble = free(_bubble); });
    _bubble->startShowAnimation();
}

}  // namespace game
