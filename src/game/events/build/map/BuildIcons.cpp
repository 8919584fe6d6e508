#include "game/events/build/map/BuildIcons.h"

#include <cmath>

#include "game/calendar/TimerElement.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventFacade.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/map/BuildEventExtensionDialog.h"
#include "game/events/build/map/BuildOnMap.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/map/LevelPack.h"
#include "game/names/levelMap.h"

namespace game {

namespace {

constexpr double LAST_DAYS = 5;
constexpr Point EMBLEM{10, 4};

/// Countdowns go by the device's clock.
Date onDevice(double trueTime) {
    return {std::round(trueTime - theBuildEvent()->currentTime() + TimeUtils::now().milliseconds)};
}

EventFace withEmblem(std::string_view ending) {
    return {.picture = MovieName::composed(join(theBuildEvent()->config().name, ending)),
            .library = buildIconLib(),
            .place = EMBLEM};
}

std::string multiplierTag(int multiplier) { return multiplier > 1 ? join("x", multiplier) : ""; }

}  // namespace

// ---- the event

void BuildEventIcon::build() {
    EventIcon::build();
    listen(theBuildEvent()->stateChangedEvent, [this] {
        refresh();
        BuildOnMap::lookWhatHasCome();
    });
    every(1, on<&BuildEventIcon::showBoughtDay>(this));
}

EventFace BuildEventIcon::face() const {
    if (!buildIconLib())
        return {.state = EventFace::LOADING, .progress = theBuildEvent()->bundle()->progress()};
    EventFace face = withEmblem("_a1_icon");
    face.entrance = MovieName::composed(join(theBuildEvent()->config().name, "_a1_icon_in"));
    if (!theBuildEvent()->isAvailableByLevel()) {
        face.state = EventFace::LOCKED;
        face.level = theBuildEvent()->config().availableFromLevel + 1;
        return face;
    }
    const double end = theBuildEvent()->endTime() - TimeUtils::daystoMs(theBuildEvent()->arrivingDays);
    if (end - theBuildEvent()->currentTime() < TimeUtils::daystoMs(LAST_DAYS))
        face.end = onDevice(end);
    else if (theBuildEvent()->isBundleResourcesReady())
        face.words = join(theBuildEvent()->upgrades().openedPresents(), "/",
                          theBuildEvent()->content().presents.gifts.size());
    face.tag = multiplierTag(theBuildEvent()->eventData().extensionMultiplier);
    face.news = theBuildEvent()->lives()->count() > 0 ? IconRedNotificationCounter::EXCLAMATION : 0;
    return face;
}

void BuildEventIcon::onTap() { BuildEventFacade::getInstance()->handleEventIconClicked(); }

/// What was an icon with a countdown is none any more. Perhaps there is an offer to go on.
void BuildEventIcon::onExpired() {
    LevelPack::ask("buildExtension");
    destroy();
}

// ---- days that were bought

/// The icons are made anew meanwhile, as after each purchase.
void BuildEventIcon::showBoughtDay() {
    if (theBuildEvent()->arrivingDays == 0) return;
    --theBuildEvent()->arrivingDays;
    refresh();
    if (!countdown()) return;
    constexpr double FRAME = 1 / 60.0;
    Movie* burst = ImageUtil::createOnePlayMovie(levelMap::explosion_effect_a1, libraryDefault());
    strip()->addChildAt(burst, 0);
    globalClock()->add(burst);
    globalClock()->removeTweens(strip());
    tween(strip(), 10 * FRAME).to(SCALE, 1.29);
    tween(strip(), 30 * FRAME).delay(10 * FRAME).to(SCALE, 0.9);
    tween(strip(), 6 * FRAME).delay(40 * FRAME).to(SCALE, 1);
}

// ---- the offer

EventFace BuildEventExtensionIcon::face() const {
    EventFace face = withEmblem("_a2_icon");
    face.tag = multiplierTag(theBuildEvent()->extensionOffer().currencyMultiplier);
    if (const auto end = theBuildEvent()->offerEnd()) face.end = onDevice(end->milliseconds);
    return face;
}

void BuildEventExtensionIcon::onTap() { showDialog<BuildEventExtensionDialog>(this); }

}  // namespace game
