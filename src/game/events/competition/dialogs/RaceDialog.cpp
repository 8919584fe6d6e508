/*
 * Gives the dialogs of the race their frame, timer, plates and hosts, and a way to chain the next
 * dialog. Plates with an action put their question marks into _questions, which onTimeOver()
 * clears, so the timer decides how long they can be tapped. followWith() stores the next step and
 * closes, and onRemove() runs it. RacePage does without the frame and fades in and out.
 */
#include "game/events/competition/dialogs/RaceDialog.h"

#include "game/app/Application.h"
#include "game/calendar/TimerElement.h"
#include "game/events/competition/race/RaceProgress.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/levelMap.h"

namespace game {

namespace {

constexpr double TIMER_SIZE = 52, TIMER_WIDTH = 384;

}  // namespace

// Library and atlas follow the race this dialog was made for, not the one that is on, so the two
// must not be mixed.
DialogLook RaceDialog::raceLook(StaticMovieName movie, double height, std::string title) const {
    return {.frame = {.movie = movie, .width = 1086, .height = height, .titleY = -42, .titleWidth = 680},
            .title = std::move(title),
            .phoneScale = _race.phoneScale,
            .library = eventLibrary(theRace()->tableArt(_race.eventType)),
            .atlas = eventAtlas(theRace()->tableArt(_race.eventType))};
}

DialogLook RaceDialog::pageLook() const {
    DialogLook look = raceLook({}, 0, "");
    // Takes back the width of 1086 that raceLook() put in; its phone scale, library and atlas are
    // kept.
    look.frame.width = 0;
    look.closedBy = ClosedBy::BACK_KEY;
    return look;
}

void RaceDialog::onDialogShowEnd() {
    EventDialog::onDialogShowEnd();
    // Listening starts only when the opening is over, and not at all for a dialog such as the
    // prize, which has to survive a break.
    if (!outlastsAbsence()) listen(app()->onActivatedEvent, [this] { forceClose(); });
}

// ---- the time that is left

void RaceDialog::addTimer(Point middle) {
    const Span left = theRace()->run().getTimeBeforeEnd();
    const TimerLook look{.maxWidth = static_cast<int>(TIMER_WIDTH),
                         .size = TIMER_SIZE,
                         .color = WHITE,
                         .prefix = getText("mrs_end_event_timer") + " "};
    Node* plate = drawGraphics(levelMap::ui_back_container2, {.library = app()->levelMapAnimationLib});
    plate->setPosition(middle);
    plate->setScaleX(2.2);
    plate->setScaleY(1.25);
    // With no time left the words go straight on the plate. Only marks made by then are freed, so
    // plates have to be added before the timer, or theirs would stay.
    if (left <= 0s) return onTimeOver(middle);
    TimerElement* timer = addChild(make<TimerElement>(look));
    timer->setPosition(middle - Point{0, TIMER_SIZE / 2});
    listen(timer->TimerExpiredEvent, [this, middle, timer] {
        free(timer);
        onTimeOver(middle);
    });
    timer->StartTimer(left);
}

void RaceDialog::onTimeOver(Point middle) {
    addChild(makeTextAround(middle, getText("competition_time_over"), TIMER_SIZE, {.maxWidth = TIMER_WIDTH}));
    // The list is emptied before the marks are freed, so none is left in it to be freed again.
    for (Group* question : std::exchange(_questions, {})) free(question);
}

// ---- league and target

Group* RaceDialog::addLeague(Point middle, double scale, Callback<> onTap) {
    constexpr Point SIZE{620, 116};
    const LeagueLook& league = LeagueLook::of(CompetitionManager::progressData().currentLeague);
    Group* plate = addChild(make<Group>());
    plate->setPosition(middle);
    plate->setScale(scale);
    // Shifted by half its size, to (-310, -58), so that its middle falls on the plate's 0 0.
    plate->addChild(
        ImageUtil::createStaticMovie(league.plate, libraryDefault(), {.x = -SIZE.x / 2, .y = -SIZE.y / 2}));
    plate->addChild(
        makeTextAround({10, -4}, getText(league.name), 62, {.maxWidth = 420, .shadow = TextShadow{}}));
    if (onTap) addQuestionMark(plate, {SIZE.x / 2 - 20, 0}, onTap);
    return plate;
}

Group* RaceDialog::addTarget(Point middle, double scale, Callback<> onTap) {
    constexpr Point SIZE{400, 430};
    Group* plate = addChild(make<Group>());
    plate->setPosition(middle);
    plate->setScale(scale);
    plate->addChild(ImageUtil::createStaticMovie(_race.target, libraryDefault()));
    plate->addChild(makeTextAround({0, -146}, getText("meta_day_completed_BTN"), 64,
                                   {.maxWidth = 300, .shadow = TextShadow{}}));
    plate->addChild(createRaceTarget(_race, 212))->setPosition(0, 18);
    if (onTap) addQuestionMark(plate, {SIZE.x / 2 - 24, SIZE.y / 2 - 44}, onTap);
    return plate;
}

/// The whole plate takes the tap.
void RaceDialog::addQuestionMark(Group* plate, Point place, const Callback<>& onTap) {
    // Measured before the mark is added, so the area is that of the plate alone.
    const Rectangle area = plate->bounds(plate);
    Group* question = _questions.emplace_back(plate->addChild(make<Group>()));
    Node* mark = question->addChild(ImageUtil::createNewImage(atlasDefault(), competition::btn_collect_fq));
    mark->alignPivot();
    mark->setPosition(place);
    // The unseen button belongs to the mark's group, so freeing the group ends the tap as well.
    question->addChild(makeUnseenButton({area.width, area.height}, tied<TouchButton*>(clickAnd(onTap))))
        ->setPosition(area.x, area.y);
}

Movie* RaceDialog::addHost(const std::vector<MovieName>& hosts, Point ground, double scale) {
    // The list must hold at least one host: with three the last index is 2, with none it would be
    // -1.
    Movie* movie = drawAni(hosts[MathUtils::getRandomInt(0, static_cast<int>(hosts.size()) - 1)], LOOP);
    movie->setScale(scale);
    movie->setPosition(ground);
    return movie;
}

// ---- what follows

void RaceDialog::followWith(std::function<void()> next) {
    _next = std::move(next);
    forceClose();
}

/// Before the screen hears of it, which would open the next dialog that waits.
void RaceDialog::onRemove() {
    // Taken out before it is called, so a stored step runs once at most, even if it leads back
    // here.
    if (const auto next = std::exchange(_next, {})) next();
    EventDialog::onRemove();
}

// ---- a whole page

void RacePage::tweenDialog() {
    playSound(PopupOpenS);
    fadeIn(0.5);
}

}  // namespace game
