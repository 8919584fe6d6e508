/*
 * Decides what the event's icon and the offer's icon show on the map, and what a tap on them
 * opens. face() works out the whole look from the event's present state and keeps nothing itself,
 * so whatever changes that state has to call refresh() afterwards. Bought days are held in
 * arrivingDays, shared with the extension manager, and are let into the countdown one by one.
 */
#include "game/events/build/map/BuildIcons.h"

#include "game/calendar/TimerElement.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventFacade.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/extension/BuildEventExtensionDialog.h"
#include "game/events/build/extension/BuildEventExtensionManager.h"
#include "game/events/build/map/BuildOnMap.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/levelMap.h"

namespace game {

namespace {

// With less than this left the icon counts down; before that it shows the presents.
constexpr Span LAST_DAYS = days(5);
constexpr Point EMBLEM{10, 4};

// The picture's name is the event's name and the ending: an event called "fair" with "_a1_icon"
// gives "fair_a1_icon".
EventFace withEmblem(std::string_view ending) {
    return {.picture = MovieName::composed(join(theBuildEvent()->config().name, ending)),
            .library = buildIconLib(),
            .place = EMBLEM};
}

// A multiplier of 2 gives "x2"; 1 or less gives no tag.
std::string multiplierTag(int multiplier) { return multiplier > 1 ? join("x", multiplier) : ""; }

}  // namespace

// ---- the event

void BuildEventIcon::build() {
    EventIcon::build();
    listen(theBuildEvent()->stateChangedEvent, [this] {
        refresh();
        BuildOnMap::lookWhatHasCome();
    });
    // Three bought days therefore need three calls, a second apart, to be shown.
    every(1, on<&BuildEventIcon::showBoughtDay>(this));
}

EventFace BuildEventIcon::face() const {
    // The pictures below come from this library, so until it is there the face has nothing but the
    // bundle's progress.
    if (!buildIconLib())
        return {.state = EventFace::LOADING, .progress = theBuildEvent()->bundle()->progress()};
    EventFace face = withEmblem("_a1_icon");
    face.entrance = MovieName::composed(join(theBuildEvent()->config().name, "_a1_icon_in"));
    if (!theBuildEvent()->isAvailableByLevel()) {
        face.state = EventFace::LOCKED;
        // The number shown is one above the configured one: 9 is shown as 10.
        face.level = theBuildEvent()->config().availableFromLevel + 1;
        return face;
    }
    // Days still to be shown are taken off the real end. With 3 arriving the icon starts 3 days
    // short and gains one with each call of showBoughtDay(), until it tells the true end.
    const Date end = theBuildEvent()->window().end() - days(theBuildExtension()->arrivingDays);
    // Either the end or a count such as "2/7" is shown. While the bundle's resources are not ready
    // and the end is far, the face has neither.
    if (end - serverTime() < LAST_DAYS)
        face.end = onDevice(end);
    else if (theBuildEvent()->isBundleResourcesReady())
        face.words = join(theBuildEvent()->upgrades().openedPresents(), "/",
                          theBuildEvent()->content().presents.gifts.size());
    face.tag = multiplierTag(theBuildEvent()->eventData().extensionMultiplier);
    face.news = theBuildEvent()->lives()->count() > 0 ? IconRedNotificationCounter::EXCLAMATION : 0;
    return face;
}

void BuildEventIcon::onTap() { BuildEventFacade::getInstance()->handleEventIconClicked(); }

// ---- days that were bought

/// The icons are made anew meanwhile, as after each purchase.
void BuildEventIcon::showBoughtDay() {
    if (theBuildExtension()->arrivingDays == 0) return;
    // Lowered before refresh(), because face() subtracts what remains here.
    --theBuildExtension()->arrivingDays;
    refresh();
    // The burst belongs to a countdown that has just grown. With none on the icon, the day is
    // still counted but nothing bursts.
    if (!countdown()) return;
    constexpr double FRAME = 1 / 60.0;
    Movie* burst = ImageUtil::createOnePlayMovie(levelMap::explosion_effect_a1, libraryDefault());
    strip()->addChildAt(burst, 0);
    globalClock()->add(burst);
    globalClock()->removeTweens(strip());
    // Grow, shrink and settle take 10 + 30 + 6 = 46 frames, about 0.77 seconds, so they are over
    // before the next day arrives a second later.
    tween(strip(), 10 * FRAME).to(SCALE, 1.29);
    tween(strip(), 30 * FRAME).delay(10 * FRAME).to(SCALE, 0.9);
    tween(strip(), 6 * FRAME).delay(40 * FRAME).to(SCALE, 1);
}

// ---- the offer

EventFace BuildEventExtensionIcon::face() const {
    EventFace face = withEmblem("_a2_icon");
    face.tag = multiplierTag(theBuildExtension()->extensionData().currencyMultiplier);
    // An offer without an end gets no countdown.
    if (const auto end = theBuildExtension()->offerEnd()) face.end = onDevice(*end);
    return face;
}

void BuildEventExtensionIcon::onTap() { showDialog<BuildEventExtensionDialog>(this); }

}  // namespace game
