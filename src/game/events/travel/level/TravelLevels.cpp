/*
 * Ties the levels of the journey to the common level screens. card() hands over functions that ask
 * the journey when they are called, so the answers follow the current stay. A start goes through
 * startLevel(), which checks the stay, then its time, then the lives. A win is written down by
 * noteWin() and booked from that note by bookWin(), while a loss goes straight to the lives.
 * TravelInLevelDialogs adds the lives and the badge to the dialogs.
 */
#include "game/events/travel/level/TravelLevels.h"

#include "engine/anim/Tween.h"
#include "game/app/AppLayers.h"
#include "game/calendar/LevelLook.h"
#include "game/calendar/LossBadge.h"
#include "game/events/common/LivesCounter.h"
#include "game/events/common/LivesShop.h"
#include "game/events/travel/TravelEventManager.h"
#include "game/events/travel/dialogs/PlaceNotices.h"
#include "game/events/travel/names/Sounds.h"
#include "game/events/travel/names/travel_ui.h"
#include "game/events/travel/place/Places.h"
#include "game/events/travel/place/TravelArt.h"
#include "game/events/travel/place/TravelEventScreen.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/booking/LevelModes.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/LevelScreen.h"

namespace game {

namespace {

// Null while there is no stay, so callers have to ask before they use it.
const Place* place() { return journey()->stay() ? Place::find(journey()->stay()->code) : nullptr; }
bool isOnHill() { return place() && place()->isHill(); }

// 0 stands for no place at all; openPlace() goes to the map in that case.
int nextLevel() {
    const auto nearest = journey()->nearest();
    return nearest ? journey()->progressIn(*nearest).nextLevel() : 0;
}

void openPlace(OwnLevels::Visit visit) {
    if (const auto nearest = journey()->nearest())
        app()->changeScreen(make<TravelEventScreen>(*nearest, visit));
    else
        app()->goToMap();
}

/// The place itself says when its time is over, so here only a lost level has to.
Ref<Screen> startLevel(int) {
    const bool isInLevel = app()->screenManager->isOn(ScreenNames::LEVEL_SCREEN);
    if (!journey()->stay()) return nullptr;
    // The time is checked before the lives, so that no life is reserved for a place that has
    // closed. Null tells the caller that no level starts.
    if (journey()->isOver(*journey()->stay())) {
        if (isInLevel) showDialog<TravelEventTimeOutDialog>(app());
        return nullptr;
    }
    // Only a life that could be reserved opens the level; otherwise the shop is shown and the
    // player stays where he is.
    if (journey()->lives()->reserve()) return make<LevelScreen>(GameMode::TRAVEL_EVENT);
    showDialog<LivesShop>(app(), journey()->lives(), TravelLevels::livesLook());
    return nullptr;
}

// ---- how they look

/// The campaign's, with the words and the sounds of the place.
LevelLook lookOf(bool isHill) {
    constexpr double WIDEST = 930;
    LevelLook look = campaignLook();
    look.art = {travelArt::interface()};
    look.hasEndPhase = false;
    // Giving up and leaving ask the same question. The message is a function, so the text is
    // fetched when it is needed.
    for (LevelDialogLook* question : {&look.giveUp, &look.leave}) {
        question->text->width = WIDEST;
        question->message = [] { return getText("exit_world_level"); };
    }
    // Countries keep the campaign's music and sounds; what follows is for hills only.
    if (!isHill) return look;
    look.music = GrinchGamePlayS;
    look.won.sound = LevelCompletedS;
    look.lost.sound = travel::FailLevelS;
    return look;
}

// Both are made once and kept, because levelsLook() gives out references that have to stay valid.
struct BothLooks {
    const LevelLook country = lookOf(false), hill = lookOf(true);
};

const LevelLook& levelsLook() {
    const BothLooks& looks = *singleton<BothLooks>();
    return isOnHill() ? looks.hill : looks.country;
}

DialogFrame letter(StaticMovieName movie) {
    return {.movie = movie, .width = 930, .height = 984, .titleWidth = 594};
}

}  // namespace

OwnLevels TravelLevels::card() {
    return {
        .modes = {GameMode::TRAVEL_EVENT},
        .pack = [] { return journey()->stay() ? journey()->stay()->pack : ""; },
        .offset = [] { return journey()->stay() ? journey()->stay()->offset : 0; },
        .loggedMode = []() -> int { return place() ? place()->levelMode : LevelModes::TravelMode; },
        .next = nextLevel,
        .open = openPlace,
        .start = startLevel,
        .look = levelsLook,
        .isNew =
            [](int level) {
                // With 2 levels done, level 3 is new and level 2 is a repeat.
                return journey()->stay() && level > journey()->progressIn(*journey()->stay()).maxDoneLevel;
            },
        // The present is behind the last one.
        .isWorthWinning =
            [](int level) {
                // After the place has closed only the last level still counts. Without a stay
                // nothing speaks against winning.
                return !journey()->stay() || !journey()->isOver(*journey()->stay()) ||
                       level == OneLocationSavableData::MAX_LEVELS_COUNT;
            },
    };
}

// The note holds code, week and level, so it says by itself which visit the win belongs to. The
// week tells apart two visits to the same place. Without a stay the note is empty.
Value TravelLevels::noteWin(bool) {
    const TravelStay* stay = journey()->stay();
    return stay ? toValue(TravelEventManager::Win{stay->code, stay->week, appData()->levelNum}) : Value();
}

// Reads what noteWin() wrote, and doesn't ask for the current stay, which may be another by then.
void TravelLevels::bookWin(const Value& note) { journey()->book(fromValue<TravelEventManager::Win>(note)); }

// Without a stay there are no lives of the journey at risk.
void TravelLevels::bookLoss() {
    if (journey()->stay()) journey()->lives()->onLost();
}

PictureName TravelLevels::life() { return isOnHill() ? travel::heart_lives_icon : travel::life_icon_travel; }

// Built anew at each call, because the picture of a life depends on the place where the player is.
LivesLook TravelLevels::livesLook() {
    return {.atlas = travelArt::atlas(),
            .library = travelArt::library(),
            .life = life(),
            .isThin = !isOnHill(),
            .sizeInCounter = 108,
            .isRow = true,
            .full = {.frame = letter(travel::ui_ivent_d1_bgMc),
                     .title = TextName{"LivesInfoTitle"},
                     .lifeY = 430,
                     .lifeSize = 190,
                     .text = TextName{"LivesInfoDescr1"},
                     .otherText = TextName{"LivesInfoDescr2"},
                     .textY = 190,
                     .otherTextY = 690,
                     .textSize = 60,
                     .textWidth = 820,
                     .buttonY = 900},
            .shop = {.frame = letter(travel::ui_ivent_BuyLifesDialog_backStatic),
                     .title = TextName{"BuyLivesTitle"},
                     .lifeY = 400,
                     .lifeSize = 190,
                     .text = TextName{"BuyLivesDescr1"},
                     .otherText = TextName{"BuyLivesDescr2"},
                     .textY = 170,
                     .otherTextY = 630,
                     .timeY = 730,
                     .textSize = 60,
                     .textWidth = 788,
                     .buttonY = 880},
            .priceAloneY = 880,
            .price = {.color = colors::GREEN,
                      .before = {.picture = life(), .scale = 0.8, .gap = 20},
                      .after = {ui::diamonds, 0.98, 20.7, 8},
                      .width = 700,
                      .maxTextWidth = 270,
                      .fontSize = 68}};
}

// ---- in the dialogs

void TravelInLevelDialogs::decorate(LevelDialogEvents::Occasion occasion, int, View* dialog, Node*) {
    // Only a lost level costs a life, so the other occasions get no counter.
    if (occasion != LevelDialogEvents::LOST || !journey()->stay()) return;
    if (journey()->lives()->areFull()) return;  // the place has closed meanwhile
    // The dialog owns the counter although its content hangs in the diamonds' layer, outside the
    // dialog.
    auto* counter = dialog->own(make<LivesCounter>(journey()->lives(), TravelLevels::livesLook()));
    Node* strip = app()->layers->diamonds->addChild(counter->content());
    // The final height has to be read before the strip is moved up by its own height, out of
    // sight, to slide down from there.
    const double y = strip->y();
    strip->setY(-strip->height());
    dialog->tween(strip, 0.5).to(Y, y).ease("easeOutBack");
    counter->playLoss();
}

// No badge without a stay; otherwise it shows the same life as the counter, a heart of its own
// kind on hills.
Ref<View> TravelInLevelDialogs::createLossBadge() {
    if (!journey()->stay()) return nullptr;
    return make<LossBadge>(ImageUtil::createNewImage(travelArt::atlas(), TravelLevels::life()));
}

}  // namespace game
