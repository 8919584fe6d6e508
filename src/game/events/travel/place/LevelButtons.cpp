/*
 * Draws the five levels of a place with the button to skip one and the suitcase with the present,
 * and reports taps by events without starting anything itself. The progress is read once, in
 * build, and decides every face, so a level won later needs a new view. A table of looks holds
 * what differs between a country and a hill. Skip button and suitcase hang on the group of a
 * level, so the groups have to exist first.
 */
#include "game/events/travel/place/LevelButtons.h"

#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/names/Places.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/Places.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/buttons/DisplayContainerButton.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/GiftConfig.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

namespace {

using namespace travel;

using Points = std::array<Point, 5>;
constexpr Points ROW{{{210, 224}, {486, 184}, {762, 176}, {1036, 184}, {1312, 224}}};
// Counted from the middle of the screen with y growing downwards, so the way leads up: level 1
// lies at 646, level 5 at -412.
constexpr Points FIRST_HILL{{{314, 646}, {-246, 444}, {214, 58}, {-232, -180}, {97, -412}}};
constexpr Points SECOND_HILL{{{230, 710}, {-170, 440}, {214, 120}, {-170, -140}, {100, -370}}};

/// What depends on whether it is a hill.
struct ButtonsLook {
    PictureName done, next, later;
    double top;  // of these
    // Grows with that button: on a phone, at 1.2, the 118 and 56 of the stamps become 141.6 and
    // 67.2.
    Point gift;  // from the last level's button
    double giftSize;
    // In the coordinates of the whole view, as the bubble is no child of a button and is not
    // enlarged on phones.
    Point bubble;
    PopupAlign align;
};
constexpr ButtonsLook STAMPS{.done = icon_level_done_base,
                             .next = icon_level_play_base,
                             .later = icon_level_next_base,
                             .top = -95,
                             .gift = {118, 56},
                             .giftSize = 0.75,
                             .bubble = {1400, 170},
                             .align = PopupAlign::CORNER_RIGHT};
constexpr ButtonsLook BALLS{.done = holiday_level_done_base,
                            .next = holiday_level_play_base,
                            .later = holiday_level_next_base,
                            .top = -140,
                            .gift = {-166, -64},
                            .giftSize = 1.25,
                            .bubble = {-20, -480},
                            .align = PopupAlign::CENTER};

const ButtonsLook& lookOf(const Place& place) { return place.isHill() ? BALLS : STAMPS; }

/// On long phones the row lies lower on its panel.
Points placesOf(const Place& place) {
    // Level 1 moves from y 224 to 264, for example. Hills have returned before this.
    constexpr double LOWER = 40;
    if (place.isHill()) return place.isDusty ? SECOND_HILL : FIRST_HILL;
    Points row = ROW;
    if (DeviceInfo::isPhoneLong())
        for (Point& point : row) point.y += LOWER;
    return row;
}

}  // namespace

// _done has to be known before the first button, because drawFace compares each level with it.
void LevelButtons::build() {
    QuickView::build();
    _atlasDefault = travelArt::atlas();
    _libraryDefault = travelArt::library();
    const OneLocationSavableData& progress = journey()->progressIn(_stay);
    _done = progress.maxDoneLevel;
    const Points places = placesOf(_place);
    for (int level = 1; level <= std::ssize(places); ++level)
        addButton(level, places[static_cast<size_t>(level) - 1]);
    // After the fifth level this asks about level 6, which has no button; addSkip relies on
    // canSkip to refuse it.
    if (journey()->canSkip(_stay, _done + 1)) addSkip(_done + 1);
    // The suitcase also stays in a finished place as long as its present has not been handed over.
    if (!progress.isDone() || progress.isGiftOwed()) addGift();
}

void LevelButtons::addButton(int level, Point place) {
    Group* button = addChild(make<Group>());
    button->setPosition(place);
    // Scales the group and not just the face, so that the skip button and the suitcase grow along
    // with it.
    button->setScale(DeviceInfo::isPhone() ? 1.2 : 1);
    // Levels that are done or not yet open report their taps too; the listener decides what
    // follows.
    button
        ->addChild(make<DisplayContainerButton>(drawFace(level), Point{},
                                                on(this, [this, level] { levelTapped.dispatch(level); }),
                                                DisplayContainerButton::CENTERED))
        ->setName(join("level ", level));
    _buttons[static_cast<size_t>(level) - 1] = button;
}

Group* LevelButtons::drawFace(int level) const {
    constexpr double LEFT = -95;
    const ButtonsLook& look = lookOf(_place);
    // With _done 2, levels 1 and 2 get the tick, 3 the look of the next one, 4 and 5 that of the
    // later ones. With _done 0, level 1 is the next.
    const bool isDone = level <= _done;
    Group* face = make<Group>();
    face->addChild(ImageUtil::createNewImage(atlasDefault(),
                                             isDone               ? look.done
                                             : level == _done + 1 ? look.next
                                                                  : look.later,
                                             {.x = LEFT, .y = look.top, .touchable = true}));
    if (isDone)
        face->addChild(ImageUtil::createNewImage(atlasDefault(), icon_ok, {.x = -48, .y = -48}));
    else
        face->addChild(makeTextAround({-2, -2}, join(level), 100, {.shadow = TextShadow{}}));
    return face;
}

// A button of its own within the level's group, so a tap on it sends skipTapped with the same
// number instead of levelTapped.
void LevelButtons::addSkip(int level) {
    Group* button = _buttons[static_cast<size_t>(level) - 1];
    Group* face = make<Group>();
    face->addChild(ImageUtil::createNewImage(atlasDefault(), icon_skip_level, {.touchable = true}));
    button
        ->addChild(make<DisplayContainerButton>(face, Point{-103, -222},
                                                on(this, [this, level] { skipTapped.dispatch(level); })))
        ->setName("skip");
}

// ---- the present

void LevelButtons::addGift() {
    const ButtonsLook& look = lookOf(_place);
    Group* face = make<Group>();
    globalClock()->add(
        face->addChild(ImageUtil::createLoopPlayMovie(reward_world_static_animMc, libraryDefault())));
    face->addChild(makeTouchArea({-64, -70, 140, 140}));  // its light reaches over the level
    Node* button = _buttons.back()->addChild(make<DisplayContainerButton>(
        face, look.gift, on<&LevelButtons::toggleBubble>(this), DisplayContainerButton::CENTERED));
    button->setName("gift");
    button->setScale(look.giftSize);
    _gift = button;
}

// Opens the bubble or closes the one that is open. While it is still hiding, _bubble remains set,
// so a quick tap cannot bring up a second one.
void LevelButtons::toggleBubble() {
    if (_bubble) return _bubble->startHideAnimation();
    const auto gifts = GiftBoosterData::convertToGiftData(parseGiftFromConfig(_stay.gift));
    // A gift text that yields nothing leaves the tap without effect rather than showing an empty
    // bubble.
    if (gifts.empty()) return;
    const ButtonsLook& look = lookOf(_place);
    _bubble = addChild(CommonGiftsPopupFactory{.alignPosition = look.align}.createPrizePopup(gifts));
    _bubble->setPosition(look.bubble);
    // Freed only when the hiding is over; from then on the next tap makes a new bubble.
    listen(_bubble->hideAnimationCompleted, [this] { _bubble = free(_bubble); });
    _bubble->startShowAnimation();
}

// On a hill the present just vanishes. In a country the opening movie takes its place, and at its
// end the still picture of the open suitcase.
void LevelButtons::openGift() {
    if (_bubble) _bubble->startHideAnimation();
    _gift = free(_gift);
    if (_place.isHill()) return;
    constexpr double SIZE = 0.25;  // as the closed one
    constexpr int HAS_LANDED = 8;  // in the movie; here it has stood all the time
    // Used twice, for the movie and then for the still picture. Whatever stood there is freed
    // first, so there is never more than one suitcase, and both stand where the closed one did.
    const auto add = [this](Node* suitcase) {
        _gift = free(_gift);
        _gift = _buttons.back()->addChild(suitcase);
        _gift->setPosition(lookOf(_place).gift);
        _gift->setScale(SIZE);
    };
    Movie* opening =
        ImageUtil::createOnePlayMovie(present3_open, libraryDefault(),
                                      {.onEnd = tied<Object*>([this, add] {
                                           add(ImageUtil::createStaticMovie(present3_done, libraryDefault()));
                                       })});
    add(opening->goTo(HAS_LANDED));
    globalClock()->add(opening);
}

}  // namespace game
