/*
 * Builds the screen of one place, brings it to life and answers the player's taps. `add` tells the
 * journey of the arrival, creates the pictures and levels, lays them out and starts a
 * `PlaceArrival`, which wakes the newly won picture. While `_arrival` is set, the end of the stay
 * waits; when it completes, the screen either says goodbye or may offer the starter pack.
 * Positions depend on the banner, so they are kept apart from creation in `layOut`, which runs
 * again when ads are disabled.
 */
#include "game/events/travel/place/TravelEventScreen.h"

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/common/LivesCounter.h"
#include "game/events/common/LivesShop.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/calendar/TravelEventGlobalTimer.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/dialogs/TravelEventSkipLevelDialog.h"
#include "game/events/travel/level/TravelLevels.h"
#include "game/events/travel/names/Places.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/LevelButtons.h"
#include "game/events/travel/place/PlaceArrival.h"
#include "game/events/travel/place/PlacePictures.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/shop/DiamondsCounterController.h"
#include "game/shop/offers/StarterPackDialogController.h"

namespace game {

namespace {

/// On long phones a country stands higher.
double above(double height) {
    // With the banner's top at 1900, a height of 360 gives 1540, and 1490 on a long phone.
    constexpr double HIGHER = 50;
    return bannerTop() - height - (DeviceInfo::isPhoneLong() ? HIGHER : 0);
}

}  // namespace

// The stay's code must be in the table, since the result of `find` is dereferenced at once.
// `_place` refers to the table's row, not to a copy.
TravelEventScreen::TravelEventScreen(const TravelStay& stay, OwnLevels::Visit visit)
    : Screen(ScreenNames::TRAVEL_EVENT), _stay(stay), _place(*Place::find(stay.code)), _visit(visit) {}

std::vector<ResourceLoadLibrary> TravelEventScreen::getResourcesLibraryForDownload() {
    std::vector sets{travelArt::interface(), travelArt::location(_place)};
    if (_place.isHill()) sets.push_back(travelArt::hillBack(_place));
    return sets;
}

void TravelEventScreen::add() {
    Screen::add();
    app()->mus->playLoop(_place.music);
    journey()->arrive(_stay);
    // After level 3 is won, `done` is 3: the pictures start with two awake and `arrive` gets 3 to
    // wake the third. A country does this on each visit once a level is done, a hill only straight
    // after a win; otherwise all `done` pictures are awake from the start and `arrive` gets 0.
    const int done = journey()->progressIn(_stay).maxDoneLevel;
    const bool isWaking = done > 0 && (!_place.isHill() || _visit == OwnLevels::AFTER_WIN);
    _pictures = make<PlacePictures>(_place, isWaking ? done - 1 : done);
    _place.isHill() ? createHill() : createCountry();
    addChild(make<LivesCounter>(journey()->lives(), TravelLevels::livesLook()));
    run(make<DiamondsCounterController>());
    listen(_levels->levelTapped, [this](Object*, int level) { onLevel(level); });
    listen(_levels->skipTapped, [this](Object*, int level) { onSkip(level); });
    // Needs the foot, the pictures and, in a country, the head and ground, so it comes after
    // creation.
    layOut();
    takeBackKey();
    arrive(isWaking ? done : 0);
    // After `arrive`, so that `_arrival` is already set when `onTimeOver` looks at it.
    listen(TravelEventGlobalTimer::getInstance()->timerExpired, on<&TravelEventScreen::onTimeOver>(this));
}

void TravelEventScreen::destroy() {
    // The arrival works with the pictures, so it goes before the screen takes down the rest.
    _arrival = free(_arrival);
    Screen::destroy();
}

// ---- what it is made of

/// All of it stands around the hill's middle. Its picture is as high as the longest phone.
void TravelEventScreen::createHill() {
    constexpr double SWEETS = 506;
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    _hill = addChild(make<Group>());
    _back = _hill->addChild(ImageUtil::createSpecImage(getTexture(travelArt::BACK)));
    _back->alignPivot();
    // Fitted to the width first; if that leaves it too low, the height alone is stretched. A
    // picture of 1000 by 1800 on a stage of 1500 by 3000 becomes 1500 by 2700, then 3000 high.
    _back->setScale(width / _back->width());
    if (_back->height() < height) _back->setHeight(height);
    if (!_place.isDusty)
        _hill->addChild(ImageUtil::createStaticMovie(
            travel::Level_base2, app()->resourceManager->getFrondelLibrary(join(_place.code, "_lib")),
            {.y = SWEETS}));
    _hill->addChild(own(_pictures)->content());
    _levels = make<LevelButtons>(_place, _stay);
    _hill->addChild(own(_levels)->content());
    _foot = addChild(make<Group>());
    createBackButton(0);
}

void TravelEventScreen::createCountry() {
    constexpr double MARGIN = 0.05;
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    const Atlas* atlas = getAtlas(travelArt::LOCATION);
    _back = addChild(ImageUtil::createNewImage(atlas, travel::Background_gradient));
    // Reaches 5% past each edge: on a stage 1000 wide it runs from -50 to 1050.
    _back->setPosition(-MARGIN * width, -MARGIN * height);
    _back->setSize((1 + 2 * MARGIN) * width, (1 + 2 * MARGIN) * height);
    _ground = addChild(ImageUtil::createNewImage(atlas, travel::Location_background_s));
    // The pivot is the lower left corner, so `layOutCountry` sets where the ground's lower edge
    // lies.
    _ground->alignPivot(Align::START, Align::END);
    _ground->setScale(width / _ground->width());
    // The order of adding is the order of drawing: pictures over the ground, then the head, and
    // the foot with its panel in front.
    addChild(_pictures);
    createHead();
    _foot = addChild(make<Group>());
    createPanel();
    createBackButton(-150);
}

/// The title that the plane pulls, and the time until it flies on.
void TravelEventScreen::createHead() {
    constexpr double TIME_PLATE_SIZE = 0.62, ON_OTHERS = 0.84;  // between counters and landmark
    const bool isLong = DeviceInfo::isPhoneLong();
    const Point title = isLong ? Point{-91, 0} : Point{-40, 0},
                time = isLong ? Point{-91, 124} : Point{-40, 134};
    _head = addChild(make<Group>());
    _head->setX(700);
    _head->setScale(isLong ? 1.3 : ON_OTHERS);
    // The looping movie gets its time from the global clock.
    globalClock()->add(_head->addChild(ImageUtil::createLoopPlayMovie(
        isLong ? travel::head_travel_iphoneX : travel::head_travel, travelArt::library())));
    _head->addChild(makeTextAround(title, getText(_place.title), 82,
                                   {.color = 0xC2183C, .maxWidth = isLong ? 620 : 780}));
    Node* plate = _head->addChild(ImageUtil::createStaticMovie(
        travel::TimerBackStatic_brown_2, travelArt::library(), {.x = time.x, .y = time.y}));
    plate->setScale(TIME_PLATE_SIZE);
    // Lifts the plate by 56 of its own units, which its scale makes 34.72: from 134 to 99.28.
    plate->setY(time.y - 56 * TIME_PLATE_SIZE);
    TimerElement* timer = own(make<TimerElement>(TimerLook{.maxWidth = 300, .size = 52, .color = WHITE}));
    _head->addChild(timer->content());
    timer->setPosition(time - Point{0, 30});
    // The timer takes the time left, counted by the journey's own clock.
    timer->StartTimer(_stay.end - journey()->now());
}

void TravelEventScreen::createPanel() {
    constexpr double PAINTED = 518;
    _foot->addChild(ImageUtil::createStaticMovie(travel::Level_base, travelArt::library()));
    // Carries the panel on from 518 downwards. It is as large as the stage, so it reaches the
    // lower edge wherever `layOut` puts the foot.
    _foot->addChild(ImageUtil::createSquare(
        travelArt::atlas(), travel::Level_base_el2,
        {.y = PAINTED, .width = DeviceInfo::stageWidth(), .height = DeviceInfo::stageHeight()}));
    _levels = make<LevelButtons>(_place, _stay);
    _foot->addChild(own(_levels)->content());
}

// `y` counts from the foot: 0 on a hill, -150 in a country, which is above the panel.
void TravelEventScreen::createBackButton(double y) {
    TouchButton* back =
        _foot->addChild(make<TouchButton>(travel::back_icon, PictureName(), Point{100, y},
                                          on<&TravelEventScreen::onBack>(this), travelArt::atlas()));
    back->setName("to the map");
    back->setScale(0.86);
}

/// Again when the banner has gone.
void TravelEventScreen::layOut() {
    // Ads can be disabled before `add` has built anything to lay out.
    if (!_foot) return;
    if (_place.isHill())
        layOutHill();
    else
        layOutCountry();
}

/// Its middle is the screen's, unless somebody would stand in the banner.
void TravelEventScreen::layOutHill() {
    constexpr double LOWEST_FOOT = 990, BACK_BUTTON = 130;
    // On a stage 2400 high with the banner's top at 2400, the middle is min(1200, 1410) = 1200.
    // With the banner's top at 2100 it moves up to 1110, so that a foot at 990 still ends at the
    // banner.
    _hill->setPosition(DeviceInfo::stageWidth() / 2,
                       std::min(DeviceInfo::stageHeight() / 2, bannerTop() - LOWEST_FOOT));
    _foot->setY(bannerTop() - BACK_BUTTON);
}

void TravelEventScreen::layOutCountry() {
    constexpr double PANEL = 360, GROUND = 142, BELOW_TITLE = 192, LANDMARK = 1390;
    const double panelY = above(PANEL);
    _foot->setY(panelY);
    _ground->setY(above(GROUND));
    _pictures->placeAbove(panelY);
    // The head hangs at its usual height unless the landmark needs the room. With `panelY` at
    // 1700, pictures of size 1 and a head scale of 0.84, the limit is 1700 - 1390 - 161.28 =
    // 148.72, which is less than 360, so the head moves up.
    const double usual = DeviceInfo::safeZoneTop() + (DeviceInfo::isPhoneLong() ? 650 : 360);
    _head->setY(std::min(usual, panelY - LANDMARK * PlacePictures::size() - BELOW_TITLE * _head->scale()));
}

// ---- what happens by itself

void TravelEventScreen::arrive(int wokenLevel) {
    _arrival = own(make<PlaceArrival>(_place, _stay, _pictures, wokenLevel));
    listen(_arrival->presentOpened, [this] { _levels->openGift(); });
    // Worked out now and captured, because the callback below frees the arrival before it needs
    // the answer.
    const bool isPlainStep = wokenLevel > 0 && !_arrival->hasPresent();
    listenOnce(_arrival->completed(), [this, isPlainStep] {
        // Cleared first: from here on `onTimeOver` no longer waits and `onLevel` no longer counts
        // the screen as busy.
        _arrival = free(_arrival);
        if (journey()->isOver(_stay)) return sayGoodbye();
        if (!isPlainStep) return;
        addDialogQueue(on(this, StarterPackDialogController::tryToShowDialog));
        startShowDialogsFromQueue();
    });
    // Only after both listeners are attached, so that an arrival with nothing to show may complete
    // at once.
    _arrival->start();
}

/// What the player has won comes first: at its end `arrive` looks at the time.
void TravelEventScreen::onTimeOver() {
    if (!_arrival && journey()->isOver(_stay)) sayGoodbye();
}

void TravelEventScreen::sayGoodbye() {
    // Both the timer and the end of an arrival can lead here; the flag lets the notice appear
    // once.
    if (std::exchange(_isExpired, true)) return;
    auto* notice = showDialog<TravelEventNoHaveTimeDialog>(this);
    listen(notice->removeEvent, on<&TravelEventScreen::leave>(this));
}

/// Not through a curtain that is still opening.
void TravelEventScreen::leave() {
    // Asks again every 0.2 seconds while the gate is there.
    if (app()->gate)
        after(0.2, on<&TravelEventScreen::leave>(this));
    else
        app()->goToMap();
}

// ---- what the player does

void TravelEventScreen::onLevel(int level) {
    // A present holds up the levels everywhere, a waking picture only in a country: on a hill the
    // player may go on meanwhile.
    const bool isBusy = _arrival && (_arrival->hasPresent() || (_arrival->isWaking() && !_place.isHill()));
    if (isBusy || isHaveActiveDialogs()) return;
    // Checked before the level's number, so without lives a tap on any level opens the shop.
    if (journey()->lives()->count() <= 0) {
        playSound(ClickS);
        // With lives left, a level other than the next one does nothing, not even a click.
        showDialog<LivesShop>(this, journey()->lives(), TravelLevels::livesLook());
    } else if (level == journey()->progressIn(_stay).nextLevel()) {
        playSound(ClickS);
        showDialog<PreLevelDialog>(this, PreLevelData{.levelNum = level});
    }
}

void TravelEventScreen::onSkip(int level) {
    playSound(ClickS);
    if (!isHaveActiveDialogs()) showDialog<TravelEventSkipLevelDialog>(this, _stay, level);
}

/// Not without the present.
void TravelEventScreen::onBack() {
    // Renewed before the check for a present. Otherwise a press that is turned down would use up
    // the action and leave the key without one.
    takeBackKey();
    if (_arrival && _arrival->hasPresent()) return;
    playSound(ClickS);
    app()->goToMap();
}

/// An action holds for one press.
void TravelEventScreen::takeBackKey() {
    AndroidBackButton::getInstance()->addBackButtonCurrentAction(on<&TravelEventScreen::onBack>(this));
}

}  // namespace game
