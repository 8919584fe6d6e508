/*
 * Connects a level with the race that it counts for. In a race for pieces a badge is made at the
 * start, shows the points during play and flies out at the end; in a race for coins there is no
 * badge, and HuskyScoreView counts them after the level. Whether _badge exists is therefore what
 * celebrate goes by. Whichever way it takes, it hands on the call to done, at once or after the
 * show.
 */
#include "game/events/competition/level/CompetitionInLevel.h"

#include "game/app/AppLayers.h"
#include "game/board/GameLocation.h"
#include "game/board/RaceItems.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventPauseExitDialog.h"
#include "game/events/competition/dialogs/RaceLook.h"
#include "game/events/competition/level/CompetitionGameplayBadge.h"
#include "game/events/competition/level/HuskyScoreView.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void CompetitionInLevel::build() {
    if (loc()->race && !RaceLook::current().hasCoins())
        _badge = own(make<CompetitionGameplayBadge>(loc()->race));
}

/// A coin that counts more than once.
Node* CompetitionInLevel::createHintBadge() {
    using namespace competition;
    const RaceItems* items = loc()->race;
    const Atlas* atlas = eventAtlas(RaceLook::current().marksArt());
    // The badge needs coins on the board, a multiplier above 1 and the atlas; otherwise there is
    // none, and the caller gets null.
    if (!items || !items->setup.coins || items->setup.multiplier <= 1 || !atlas) return nullptr;
    Group* badge = make<Group>();
    badge->setPivot(70, 64);
    const auto add = [&](PictureName name, Point place, double scale) {
        Node* picture = badge->addChild(ImageUtil::createNewImage(atlas, name));
        picture->setScale(scale);
        picture->setPosition(place);
    };
    add(tile10, {-12, -14}, 1.13);
    add(multiplier_glow_yellow_c1, {26, 8}, 1.73);
    add(multiplier_glow_shine_c1, {34, 16}, 0.63);
    // Only 5 has its own picture; any other multiplier that gets this far shows x3.
    add(items->setup.multiplier == 5 ? multiplier_x5_s1 : multiplier_x3_s1, {50, 48}, 0.95);
    return badge;
}

/// Also before the first move: the next try would count less.
Ref<PauseExitDialog> CompetitionInLevel::createExitDialog() {
    // A race can be on the board with multiplier 0. Then nothing is at stake, and null is
    // returned.
    return loc()->race && loc()->race->setup.multiplier > 0 ? make<EventPauseExitDialog>() : nullptr;
}

void CompetitionInLevel::celebrate(Callback<> done) {
    const RaceItems* items = loc()->race;
    // A badge without points does not fly: the next test fails because of _badge, and done is
    // called at once.
    if (_badge && items->points() > 0) return _badge->flyOut(done);
    const bool hasScore = items && items->count() > 0 && !_badge && eventLibrary(HuskyScoreView::art());
    if (!hasScore) return done();
    // It gets the bare number of coins, not the points, because the view multiplies them before
    // the player's eyes.
    HuskyScoreView* score = own(make<HuskyScoreView>(items->count(), items->setup.multiplier));
    appLayers()->dialog->addChild(score->content());
    listen(score->left, [done] { done(); });
}

}  // namespace game
