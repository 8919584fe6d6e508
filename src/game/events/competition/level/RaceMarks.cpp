/*
 * Adds the race to the dialogs around a level: what a try is worth before it, and what is lost
 * after it. decorate first rules out the cases without a race, then puts a RaceCoin on the main
 * button or a RaceMultiplier beside it, depending on what is collected. createLossBadge shows the
 * points at stake from the board that was just played. The numbers come from
 * CompetitionLevelManager for the next try, but from the board's race for the one that is lost.
 */
#include "game/events/competition/level/RaceMarks.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/LevelsLoseData.h"
#include "game/board/GameLocation.h"
#include "game/board/RaceItems.h"
#include "game/calendar/Events.h"
#include "game/calendar/LossBadge.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/events/competition/level/CompetitionLevelManager.h"
#include "game/events/competition/level/HuskyScoreView.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/LevelDataProvider.h"
#include "game/levels/booking/LevelModes.h"

namespace game {

namespace {

using namespace competition;

// What a coin would count if the level were the next one and neither started nor lost, as those
// facts keep their defaults. Comparing with it tells whether the full multiplier still holds.
int firstTryOf(int levelNum) {
    return getMultiplierOfCoins({.isNext = true, .isHard = isLevelHard(levelNum)});
}

/// First the coins, then what they count.
class CoinsAtStake : public LossBadge {
public:
    // The badge starts with the number of coins, and build later raises it to the points.
    CoinsAtStake(Node* picture, RaceItems* coins) : LossBadge(picture, coins->count()), _coins(coins) {}

private:
    void build() override {
        constexpr double UNTIL_MULTIPLIED = 1.5, COUNTING = 0.6;
        LossBadge::build();
        // There is a movie only for 3 and 5; with any other multiplier the number changes alone.
        if (Movie* effect = HuskyScoreView::createMultiplier(_coins->setup.multiplier))
            addChild(effect)->setPosition(126, 6);
        after(UNTIL_MULTIPLIED,
              [this] { _number->tweenNumber(_coins->points(), _coins->count(), COUNTING); });
    }

    Ref<RaceItems> _coins;
};

}  // namespace

// ---- the coin

bool RaceCoin::isMoving() const {
    constexpr int JUST_LOST = 1;
    const bool isFirstTry = _multiplier == firstTryOf(_levelNum);
    const int losses = appData()->levelsLoseData->getLoseCountForLevel(_levelNum, GameMode::GetMode());
    // A coming coin moves while the full multiplier is still to be had. A going one moves when it
    // is gone and there was at most one loss, so the change is shown when it happens and not after
    // each further loss.
    return _way == COMES ? isFirstTry : !isFirstTry && losses <= JUST_LOST;
}

void RaceCoin::build() {
    constexpr double UNTIL_LAUNCH = 0.6;
    QuickView::build();
    _libraryDefault = eventLibrary(RaceLook::current().marksArt());
    if (!_libraryDefault) return;
    // Nothing changes for this try, so the plain target stands still.
    if (!isMoving()) {  // a coin counts once here
        addChild(createRaceTarget(RaceLook::current(), 130));
        return;
    }
    // The movies exist for five and for three; whatever is not five at the first try takes those
    // for three.
    const bool isFive = firstTryOf(_levelNum) == 5;
    const MovieName coming = isFive ? multiplier_changes_a5_02 : multiplier_changes_a3_02;
    const MovieName going = isFive ? multiplier_changes_a5_01 : multiplier_changes_a3_01;
    // The movie is chosen now and kept in the callback, then plays once after 0.6 seconds.
    after(UNTIL_LAUNCH, [this, movie = _way == COMES ? coming : going] { drawAni(movie, ONCE); });
}

void RaceCoin::attachTo(Node* button) {
    // Measured in the button's own coordinates, because the coin becomes its child and moves along
    // with it.
    const Rectangle area = button->bounds(button);
    // The button must be a Group; for another node this cast throws.
    dynamic_cast<Group&>(*button).addChild(content());
    setPosition({area.x + 24, area.y + 30});
}

// ---- the multiplier

void RaceMultiplier::build() {
    constexpr Point NUMBER{141, 50};
    QuickView::build();
    _libraryDefault = eventLibrary(RaceLook::current().marksArt());
    if (!_libraryDefault) return;
    drawAni(icon_animation_small_snail, LOOP)->setPosition(110, -34);
    drawGraphics(counter_collect_bg2);
    addChild(createRaceTarget(RaceLook::current(), 74))->setPosition(52, 50);
    Node* number = addChild(
        makeTextAround(NUMBER, join("x", _multiplier), 60, {.maxWidth = 96, .shadow = TextShadow{}}));
    tween(number, 0.4).to(SCALE, 1.1).repeat(0, true);
}

void RaceMultiplier::standBeside(const Node* button, Side side, double shift) {
    // Measured in the coordinates of the button's parent, as this one stands beside the button and
    // not in it.
    const Rectangle area = button->bounds(button->parent());
    const double x = side == LEFT ? area.x - 170 : area.right() - 36;
    // To the left of a button at x 400 with a shift of -45, it stands at 400 - 170 - 45 = 185.
    setPosition({x + shift, area.y + 40});
    // With scale 0 it can't be seen during the half second before it grows and turns upright.
    content()->setScale(0);
    content()->setRotation(toRadians(-25));
    tween(content(), 0.5).to(SCALE, 1).to(ROTATION, 0).delay(0.5).ease("easeOut");
}

// ---- around a level

void RaceAroundLevel::decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog,
                               Node* mainButton) {
    const bool isLost = occasion == LevelDialogEvents::LOST;
    const bool wasInRace = loc() && loc()->race;
    // After a win only the level is noted, with increment 0; the next line then ends the call.
    if (occasion == LevelDialogEvents::WON && wasInRace) CompetitionLevelManager::checkLevelStartedAt(0);
    if (occasion != LevelDialogEvents::BEFORE_LEVEL && !(isLost && wasInRace)) return;
    if (!theRace()->isEventAvailableAndAtlasReady()) return;

    // After a loss the level is the one on the board. Before a level there may be no board, so it
    // is looked up by its number.
    const auto level = isLost ? loc()->setup.level : app()->levelDataProvider->getLevelDataByNum(levelNum);
    if (!CompetitionLevelManager::isAvailableForCompetition(levelNum, *level)) return;
    const bool hasPiece = std::ranges::count(level->colors, theRace()->run().getElementId()) > 0;
    // In the race for pieces the kind must be among the colors. If only a task names it, no mark
    // is shown.
    if (!theRace()->run().isCollectingCoins() && !hasPiece) return;
    CompetitionLevelManager::tryToActivateEvent(levelNum, *level);

    // Asked anew, so after a loss this is what another try would bring, not what the lost one had.
    const int multiplier = CompetitionLevelManager::getMultiplier(levelNum, *level);
    if (theRace()->run().isCollectingCoins()) {
        make<RaceCoin>(levelNum, multiplier, isLost ? RaceCoin::GOES : RaceCoin::COMES)->attachTo(mainButton);
        return;
    }
    // After a loss in the normal mode, a level that was already won gets no mark.
    if (isLost && GameMode::isNormal() && levelNum != appData()->maxDoneLevel() + 1) return;
    const double shift = isLost ? -45 : GameMode::isTravelEvent() ? -32 : 0;
    dialog->addChild(make<RaceMultiplier>(multiplier))
        ->standBeside(mainButton, GameMode::isCardEvent() ? RaceMultiplier::RIGHT : RaceMultiplier::LEFT,
                      shift);
}

/// Somebody is sad about the points.
Ref<View> RaceAroundLevel::createLossBadge() {
    RaceItems* items = loc() ? loc()->race.get() : nullptr;
    const RaceLook& look = RaceLook::current();
    LibraryFrondel* library = eventLibrary(look.marksArt());
    // Without a race on the board, with nothing at stake or without the art, there is no badge.
    if (!items || items->setup.multiplier < 1 || !library) return nullptr;
    Group* picture = make<Group>();
    Movie* host = picture->addChild(ImageUtil::createLoopPlayMovie(look.sad, library));
    globalClock()->add(host);
    picture->addChild(createRaceTarget(look, 90))->setPosition(-70, 50);
    // Coins are first counted and then multiplied; for pieces the points stand there from the
    // start.
    if (look.hasCoins()) return make<CoinsAtStake>(picture, items);
    return make<LossBadge>(picture, items->points());
}

}  // namespace game
