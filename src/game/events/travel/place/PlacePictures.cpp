/*
 * Shows the five pictures of a place, asleep or awake, and lets one wake before the player's eyes.
 * A picture is drawn anew for its other look, while the lamp or light lies in a group behind it.
 * Waking has two halves with the change of look between them, and a time limit runs alongside so
 * that the caller's callback comes even if a movie does not end. In a country the pictures get
 * their places from placeAbove, on a hill already in build.
 */
#include "game/events/travel/place/PlacePictures.h"

#include "game/app/Application.h"
#include "game/events/travel/names/Places.h"
#include "game/events/travel/names/Sounds.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double LIGHT_SIZE = 240;  // of a picture for which the light is neither stretched nor squeezed
constexpr int LAMP_IS_OFF = 0;

}  // namespace

// ---- one

void SleepingPicture::build() {
    QuickView::build();
    // Each place has its own library, named by its code: GBR gives "GBR_lib".
    _libraryDefault = app()->resourceManager->getFrondelLibrary(join(_place.code, "_lib"));
    // Added before the stand, so that lamp and light are drawn beneath the picture.
    _behind = addChild(make<Group>());
    _stand = addChild(make<Group>());
    draw();
    // Must come before drawLight, which takes the presence of a lamp as the sign that it should be
    // lit.
    if (_place.isHill()) drawLamp(LAMP_IS_OFF);
    if (_isAwake) drawLight();
}

/// In a country one drawing serves for both looks. It never plays, so it stays off the clock.
void SleepingPicture::draw() {
    _picture = free(_picture);
    const MovieName name = _isAwake ? _data.awake : _data.asleep;
    if (_place.isHill()) {
        _picture = _stand->addChild(ImageUtil::createLoopPlayMovie(name, libraryDefault()));
        _picture->setScale(_data.scale);
        globalClock()->add(_picture);
    } else {
        _picture = _stand->addChild(travelArt::stillMovie(name, libraryDefault(), 0));
        // The filter sits on the sleeping movie alone. Waking draws a new one, so it need not be
        // removed.
        if (!_isAwake) _picture->setFilter(_place.haze.filter());
    }
}

void SleepingPicture::drawLamp(int frame) {
    constexpr double SIZE = 1.08;  // beside its neighbour
    free(_lamp);
    _lamp = _behind->addChild(travelArt::stillMovie(travel::lamp_goes_on, libraryDefault(), frame));
    _lamp->setPosition(_data.lampX, 4);
    _lamp->setScale(SIZE * _data.scale);
}

/// His lamp, or a light behind the picture that is as large as it.
void SleepingPicture::drawLight() {
    // Frames count from 0, so a lamp with 20 of them is lit at 19. The number is read before
    // drawLamp frees the old lamp.
    if (_lamp) return drawLamp(_lamp->numFrames() - 1);
    Movie* light = ImageUtil::createLoopPlayMovie(travel::place_light, travelArt::library());
    // Needs the picture to be drawn already. One that is 360 wide and 120 high stretches the light
    // to 1.5 and squeezes it to 0.5.
    const Rectangle size = _picture->bounds(_stand);
    light->setScaleX(size.width / LIGHT_SIZE);
    light->setScaleY(size.height / LIGHT_SIZE);
    globalClock()->add(_behind->addChild(light));
}

// ---- it wakes

void SleepingPicture::wake(Callback<> done) {
    // LONGEST is the limit for the whole waking: end comes from the last motion or from this call,
    // and the later of the two finds _done empty.
    constexpr double LONGEST = 4, FAINT = 0.4;
    _done = std::move(done);
    after(LONGEST, on<&SleepingPicture::end>(this));
    const auto play = [this](MovieName name) {
        return drawAni(name, ONCE, {.vanishes = true, .library = travelArt::library()});
    };
    if (_place.isDusty) {
        play(travel::dust_effect);
        return fade(FAINT, tied([this] {
                        changeColours();
                        // The picture is a new one by now and fully opaque; without this it would
                        // flash before fading in.
                        _picture->setAlpha(FAINT);
                        fade(1, tied(on<&SleepingPicture::end>(this)));
                    }));
    }
    play(travel::particl_completedMc)->setY(-_picture->height() / 2);
    move(travel::changeStateStart, tied([this] {
             changeColours();
             move(travel::changeStateEnd, tied(on<&SleepingPicture::end>(this)));
         }));
}

// Moves whatever _picture is at the time of the call: the sleeping one in the first half, the
// waking one in the second. The inner callback only drops the movie's argument.
void SleepingPicture::move(SampleMovieName motion, Callback<> then) {
    globalClock()->add(ImageUtil::createOPSampleMovieContRemove(motion, travelArt::library(), _picture,
                                                                _stand, tied<Object*>([then] { then(); })));
}

void SleepingPicture::fade(double alpha, Callback<> then) {
    constexpr double CHANGE_ANI_TIME = 0.16;
    tween(_picture, CHANGE_ANI_TIME).to(ALPHA, alpha).ease("easeInOut").onComplete(std::move(then));
}

void SleepingPicture::changeColours() {
    // Only the first call changes anything. Both the middle of the motion and end call this, and
    // the sound and the light must not come twice.
    if (std::exchange(_isAwake, true)) return;
    draw();
    if (_place.isHill()) playSound(travel::Complete_event_levelS);
    if (!_lamp) return drawLight();
    // The lamp was drawn as a still and is not on the clock, so it has to be added there to go
    // from dark to lit.
    _lamp->playOnce();
    globalClock()->add(_lamp);
}

// If time ran out before the middle, the look is changed here, so the picture is awake in any
// case. _done is emptied before it is called, so it runs once.
void SleepingPicture::end() {
    if (!_done) return;
    changeColours();
    std::exchange(_done, {})();
}

// ---- all five

void PlacePictures::build() {
    QuickView::build();
    // Goes backwards, from 4 to 0, so the first picture is added last and lies on top. With _awake
    // 2, pictures 0 and 1 are awake.
    for (size_t i = _pictures.size(); i-- > 0;)
        _pictures[i] = addChild(make<SleepingPicture>(_place, _place.pictures[i], i < _awake));
    for (size_t i = 0; _place.isHill() && i < _pictures.size(); ++i)
        _pictures[i]->setPosition(_place.pictures[i].foot);
}

double PlacePictures::size() { return DeviceInfo::isPhoneLong() ? 1 : 0.76; }

// Draws the feet towards the middle on shorter screens and counts their height upwards from the
// panel. With a middle of 700 and a panel at 900, a foot at 200, 100 comes to 230, 824.
void PlacePictures::placeAbove(double panelY) {
    const double reach = DeviceInfo::isPhoneLong() ? 1 : 0.94;
    const double middle = DeviceInfo::stageWidth() / 2;
    for (size_t i = 0; i < _pictures.size(); ++i) {
        const Point foot = _place.pictures[i].foot;
        _pictures[i]->setPosition({middle + (foot.x - middle) * reach, panelY - foot.y * size()});
        // Scales the content and not the picture itself, so the position just set is not affected.
        _pictures[i]->content()->setScale(size());
    }
}

}  // namespace game
