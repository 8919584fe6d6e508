/*
 * Invites the player to an open place and shows his progress and the time left. The constructor
 * looks up the place by the code of the stay, and the kind of place decides host, flag and words.
 * fill() notes the welcome with the journey and then draws the parts one after the other. The
 * dialog ends by itself when the countdown does, while the play button closes it and goes to the
 * screen of the place.
 */
#include "game/events/travel/dialogs/TravelEventWelcomeDialog.h"

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/names/Sounds.h"
#include "game/events/travel/names/travel_welcome.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

using namespace travelWelcome;

}  // namespace

// The code has to be one that Place::find() knows, because the result is dereferenced at once. The
// stay is kept as a copy.
TravelEventWelcomeDialog::TravelEventWelcomeDialog(const TravelStay& stay)
    : EventDialog(travelArt::invitation()), _stay(stay), _place(*Place::find(stay.code)) {}

// An invitation that had to wait may be for a place that has closed by now.
bool TravelEventWelcomeDialog::isStillDue() const { return !journey()->isOver(_stay); }

DialogLook TravelEventWelcomeDialog::look() const {
    constexpr double WELCOME_DIALOG_SCALE = 0.84;
    return {.frame = {.movie = ui_ivent_travel_base_bgMc,
                      .width = 1188,
                      .height = 1368,
                      .titleY = -24,
                      .titleWidth = 780,
                      .closeButton = {-40, -60}},
            .title = getText(_place.title),
            .titleSize = 82,
            .phoneScale = WELCOME_DIALOG_SCALE * DialogLook::PHONE_SCALE,
            .library = eventLibrary(travelArt::invitation()),
            .atlas = eventAtlas(travelArt::invitation())};
}

void TravelEventWelcomeDialog::fill() {
    journey()->noteWelcome(_stay);
    drawHost();
    drawFlag();
    addText(getText(_place.isHill() ? "grinch_welcome_descr"_text : "travel_welcome_descr"_text),
            {.y = 744, .size = 50, .width = 1000, .height = 220});
    drawLevels();
    drawTime();
    addButton(GreenLargeButton,
              {.y = 1310, .text = getText("play_button"), .width = 460, .maxTextWidth = 400},
              on<&TravelEventWelcomeDialog::onPlay>(this));
    // The host's sound is a loop, so it would go on after the dialog if nothing stopped it.
    listen(startDestroyEvent, [] { app()->snd->stopSound(travel::SantaLoopS); });
}

void TravelEventWelcomeDialog::drawHost() {
    struct Host {
        MovieName movie;
        StaticMovieName header;
        Point place;
        double scale;
    };
    static constexpr Host SANTA{santa_travel_animation_GBR, travel_header, {594, 420}, 0.86},
        THIEF{grump_w_animation1, header_grinch_c1, {540, 560}, 1.08},
        GRUMP{grump_idle_a1, header_grinch_c2, {594, 560}, 1.08};
    // Countries get SANTA. On a hill isDusty decides: GRUMP if it is set, THIEF if not.
    const Host& host = !_place.isHill() ? SANTA : _place.isDusty ? GRUMP : THIEF;
    const auto play = [this] {
        if (!_place.isHill()) playSound(travel::SantaLoopS);
    };
    Movie* movie = drawAni(host.movie, LOOP);
    movie->setPosition(host.place);
    movie->setScale(host.scale);
    play();
    // The title is there already.
    Node* header = drawGraphics(host.header);
    // Takes the index of the title, so that the header lies beneath the words and doesn't cover
    // them.
    panel()->setChildIndex(header, panel()->childIndex(_title));
    // Starts the loop again when the player comes back to the app.
    listen(app()->onActivatedEvent, play);
}

void TravelEventWelcomeDialog::drawFlag() {
    if (_place.isHill()) return;
    constexpr double SIZE = 1.1, GAP = 20;
    Movie* flag = addChild(travelArt::stillMovie(flags_container, eventLibrary(), _place.flag));
    flag->setPosition(230, 20);
    flag->setScale(SIZE);
    // The flag reaches to 230 + 110 * 1.1 + 20 = 371 with the gap. A title 600 wide then has its
    // middle at 671 or further right; one that is clear of the flag already stays where it is.
    const double left = flag->x() + 110 * SIZE + GAP;
    _title->setX(std::max(_title->x(), left + _title->width() / 2));
}

/// A stamp for each, and the suitcase behind the last.
void TravelEventWelcomeDialog::drawLevels() {
    constexpr double Y = 972, FIRST = 254, STEP = 158;
    constexpr int LAST = OneLocationSavableData::MAX_LEVELS_COUNT;
    const int done = journey()->progressIn(_stay).maxDoneLevel;
    const auto stamp = [this](PictureName name, double x) {
        Node* picture = drawGraphics(name);
        picture->alignPivot();
        picture->setPosition(x, Y);
    };
    for (int level = 1; level <= LAST; ++level) {
        // Level 1 stands at 254 and level 3 at 254 + 2 * 158 = 570.
        const double x = FIRST + STEP * (level - 1);
        // With 2 levels done, 1 and 2 are ticked, 3 is the one to play, and those after it just
        // carry their numbers.
        const bool isDone = level <= done, isNext = level == done + 1;
        // The dots lead on to the next stamp, so the last level has none. They are drawn before
        // the stamp and lie under it.
        if (level < LAST)
            drawGraphics(isDone ? point_group_red : point_group_brown)->setPosition(x + 50, Y - 8);
        stamp(isDone ? icon_level_done_base : isNext ? icon_level_play_base : icon_level_next, x);
        if (isDone)
            stamp(icon_ok, x);
        else
            addChild(
                makeTextAround({x, Y - 4}, join(level), 54, {.shadow = TextShadow{.alpha = 0.5, .y = 4}}));
    }
    // Once the last level is done the present has been won, and the suitcase is left out.
    if (done < LAST) drawAni(reward_world_static_animMc, LOOP)->setPosition(1016, Y);
}

void TravelEventWelcomeDialog::drawTime() {
    TimerElement* timer = addChild(make<TimerElement>(TimerLook{
        .maxWidth = 400, .size = 60, .color = WHITE, .prefix = getText("mrs_end_event_timer") + " "}));
    timer->setPosition({middle().x, 1100});
    listen(timer->TimerExpiredEvent, on<&Dialog::forceClose>(this));
    // Counts by the journey's clock, the one that the calendar goes by. The listener is there
    // before the start, so even an end that comes at once is heard.
    timer->StartTimer(_stay.end - journey()->now());
}

void TravelEventWelcomeDialog::onPlay() {
    forceClose();
    app()->changeScreen(make<TravelEventScreen>(_stay));
}

}  // namespace game
