#include "game/events/seasonPass/season/SeasonPassRemoteDataResolver.h"

#include "game/app/remote/RemoteNumbers.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonInRecord.h"

namespace game {

namespace {

void followOtherDevice(const SeasonPassUserProgressData& elsewhere) {
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    const bool isNew = elsewhere.iteration > seasons.running.progress.iteration;
    if (isNew) {
        theSeasonPass()->begin(elsewhere.iteration, elsewhere.typeId);
        seasons.running.table = {};  // it comes with the configuration
        seasons.isLadderNew = true;
    }
    const auto unplayed = [](const std::string& typeId) {
        return Season{.table = PassLadders::find(typeId).value_or(SeasonPassSegmentsData()),
                      .bank = theSeasonPass()->config().bonusBankConfig};
    };
    if (seasons.join(elsewhere, unplayed)) theSeasonPass()->seasonChanged.dispatch();
    if (isNew) theSeasonPass()->refreshEventDataFromConfig();
}

/// Nothing as long as no season has begun anywhere.
Value mergeSeason(const Value& known) {
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    if (countIn(known["it"], SeasonsOfPlayer::HIGHEST) && known.find("pur")) {
        const int settled = countIn(known["se"], SeasonsOfPlayer::HIGHEST).value_or(0);
        seasons.settled = std::max(seasons.settled, settled);
        followOtherDevice(fromValue<SeasonInRecord>(known).progress());
    }
    if (seasons.running.progress.iteration == 0) return {};
    Value season = toValue(SeasonInRecord::of(seasons.running.progress));
    season["se"] = seasons.settled;
    return season;
}

}  // namespace

void SeasonPassRemoteDataResolver::merge(const Value& player, Value& update) {
    const Value& known = player["seasonPass"];
    Value pass = mergeSeason(known);
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    const std::optional<int> coins = countIn(known["co"]);
    if (!seasons.areCoinsNew && coins) seasons.coins = *coins;
    theSeasonPass()->save();
    if (pass.isNone() && !seasons.areCoinsNew) return;
    if (pass.isNone()) pass = Value::record();
    if (seasons.areCoinsNew || coins) pass["co"] = seasons.coins;
    update["seasonPass"] = std::move(pass);
}

void SeasonPassRemoteDataResolver::onMerged(const Value& update) {
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    const Value* coins = update["seasonPass"].find("co");
    if (!seasons.areCoinsNew || !coins || *coins != Value(seasons.coins)) return;
    seasons.areCoinsNew = false;
    theSeasonPass()->save();
}

}  // namespace game
