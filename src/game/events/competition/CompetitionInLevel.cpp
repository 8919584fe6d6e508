#include "game/events/competition/CompetitionInLevel.h"

#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/PreCompleteBadgesDialog.h"

namespace game {

void CompetitionInLevel::celebrate(Callback<> done) {
    if (!loc()->needShowPreCompleteBadgesDialog()) return showScore(done);
    listen(showDialog<PreCompleteBadgesDialog>(this)->removeEvent, [this, done] { showScore(done); });
}

void CompetitionInLevel::showScore(const Callback<>& done) {
    const CompetitionManager* race = CompetitionManager::getInstance();
    if (!race->isAvailableAndConfigReady || !loc()->competitionCollectedItemModel) return done();
    QuickView* score = own(race->competitionFactoryComponents->createScoreDialogView());
    if (!score) return done();
    appLayers()->dialog->addChild(score->content());
    listen(score->onDestroyed(), [done] { done(); });
}

}  // namespace game
