/*
 * Three plain notices with one button each, which closes them. They share the frame of notice(),
 * and two of them the letter format as well; look() gives the measures and fill() the contents.
 * Only the notice about a lost level does more: its removal leads the player back to the place.
 */
#include "game/events/travel/dialogs/PlaceNotices.h"

#include "game/app/Application.h"
#include "game/calendar/OwnLevels.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/kit/views/ImageUtil.h"
#include "game/play/names/ui.h"

namespace game {

namespace {

constexpr double TEXT_SIZE = 60, TEXT_WIDTH = 750;
constexpr uint32_t TIME_RED = 0xDD2140;

DialogLook notice(const DialogFrame& frame, std::string title) {
    return {.frame = frame,
            .title = std::move(title),
            .closedBy = ClosedBy::BACK_KEY,
            .library = travelArt::library()};
}

DialogFrame letter(StaticMovieName movie, double height) {
    return {.movie = movie, .width = 930, .height = height, .titleWidth = 520};
}

}  // namespace

// ---- all is won

DialogLook TravelEventVictoryInfoDialog::look() const {
    constexpr double HERO = 490, SINK = 140;
    // SINK goes into the height and, with the opposite sign, into the lift: 490 + 140 = 630 and
    // -140. Change it in one place, so that both stay in step.
    DialogLook look = notice(letter(travel::ui_ivent_victorybgMc, 742), getText("congrats_all_levels"));
    look.heroHeight = HERO + SINK;
    look.lift = -SINK;
    return look;
}

void TravelEventVictoryInfoDialog::fill() {
    Movie* santa =
        ImageUtil::createLoopPlayMovie(ui::new_santa_complite2, app()->uiLib, {.x = middle().x, .y = 28});
    santa->setScale(0.8);
    // Index 0 puts the figure behind whatever else the panel holds.
    panel()->addChildAt(santa, 0);
    // The movie is played by the clock, so it has to be added there as well as to the panel.
    globalClock()->add(santa);
    addText(getText(_place.isHill() ? "grinch_final_without_inet"_text : "travel_complete_descr"_text),
            {.y = 330, .size = TEXT_SIZE, .width = TEXT_WIDTH, .height = 300});
    addButton(GreenLargeButton, {.y = 640, .text = getText("got_it"), .width = 440},
              on<&FrondelDialog::forceClose>(this));
}

// ---- the time is over

DialogLook TravelEventNoHaveTimeDialog::look() const {
    return notice(letter(travel::ui_ivent_time_its_over_bgMc, 882), getText("time_is_out"));
}

void TravelEventNoHaveTimeDialog::fill() {
    // A fixed text and not a running timer, as the time is already up.
    addLine("00:00:00", {.y = 450, .size = TEXT_SIZE, .color = TIME_RED});
    addText(getText("time_out_event_world2"),
            {.y = 620, .size = TEXT_SIZE, .width = TEXT_WIDTH, .height = 170});
    addButton(GreenLargeButton, {.y = 790, .text = getText("got_it"), .width = 440},
              on<&FrondelDialog::forceClose>(this));
}

DialogLook TravelEventTimeOutDialog::look() const {
    return notice({.movie = travel::ui_popUp7_bgMc, .width = 1076, .height = 580}, "");
}

void TravelEventTimeOutDialog::fill() {
    addText(getText("time_out_event_world1"),
            {.y = 230, .size = TEXT_SIZE, .width = TEXT_WIDTH, .height = 200});
    addButton(GreenLargeButton, {.y = 470, .text = getText("got_it"), .width = 440},
              on<&FrondelDialog::forceClose>(this));
}

// The way back hangs on the removal and not on the button, so closing by the back key leads there
// too. Without levels of an event at hand, nothing is opened.
void TravelEventTimeOutDialog::onRemove() {
    FrondelDialog::onRemove();
    if (const OwnLevels* own = OwnLevels::of()) own->open(OwnLevels::AFTER_LOSS);
}

}  // namespace game
