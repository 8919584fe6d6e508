/*
 * Brings the pass on this device and the one in the player's server record together, in both
 * directions. merge first takes in the seasons of other devices, moving on to a later one if need
 * be, and then writes the joined state into the update. Coins follow a rule of their own: while
 * areCoinsNew is set, the local count wins, and onMerged clears that flag once the update has
 * carried the same count.
 */
#include "game/events/seasonPass/season/SeasonPassRemoteDataResolver.h"

#include "game/app/remote/RemoteNumbers.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/season/SeasonInRecord.h"

namespace game {

namespace {

// A record may hold coins and no season, as merge itself writes it, and must not be taken for one.
bool isSeason(const Value& known) {
    return countIn(known["it"], SeasonsOfPlayer::HIGHEST) && known.find("pur");
}

SeasonPassUserProgressData progressIn(const Value& known) {
    return fromValue<SeasonInRecord>(known).progress();
}

void followOtherDevice(const Value& known) {
    SeasonPassFeatureManager* pass = theSeasonPass();
    SeasonsOfPlayer& seasons = pass->seasons();
    const SeasonPassUserProgressData elsewhere = progressIn(known);
    const bool isNew = elsewhere.iteration > seasons.running.progress.iteration && !pass->config().autoConfig;
    if (isNew) {
        // Comes before the join, which tells by the running season's number whether the news
        // belong to it or to one of the others.
        pass->begin(elsewhere.iteration, elsewhere.typeId);
        seasons.running.table = {};  // it comes with the configuration
        seasons.isLadderNew = true;
    }
    const auto unplayed = [pass](const std::string& typeId) {
        Season season{.bank = pass->config().bonusBankConfig};
        // A type without a known ladder leaves the table empty; such a season isn't due until it
        // has one.
        guarded([&] { season.table = PassLadders::find(typeId).value_or(SeasonPassSegmentsData()); });
        return season;
    };
    bool hasChanged = seasons.join(elsewhere, unplayed);
    for (const Value& other : known["ot"].list())
        if (isSeason(other)) hasChanged |= seasons.join(progressIn(other), unplayed);
    if (hasChanged) pass->seasonChanged.dispatch();
    if (isNew) pass->refreshEventDataFromConfig();
}

/// Nothing as long as no season has begun anywhere.
Value mergeSeason(const Value& known) {
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    if (isSeason(known)) followOtherDevice(known);
    if (seasons.running.progress.iteration == 0) return {};
    Value season = toValue(SeasonInRecord::of(seasons.running.progress));
    Value::List& others = (season["ot"] = Value::List()).list();
    // The list is written anew rather than added to, so the record's own seasons must have been
    // joined before.
    for (const Season& other : seasons.others) others.push_back(toValue(SeasonInRecord::of(other.progress)));
    return season;
}

}  // namespace

void SeasonPassRemoteDataResolver::merge(const Value& player, Value& update) {
    const Value& known = player["seasonPass"];
    Value pass = mergeSeason(known);
    SeasonsOfPlayer& seasons = theSeasonPass()->seasons();
    const std::optional<int> coins = countIn(known["co"]);
    // With 30 unsent coins here and 20 in the record, the 20 are ignored and 30 are sent; without
    // unsent ones, the 20 replace the local count.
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
    // Coins may have changed since the update was made: if 30 were sent and there are 35 now, the
    // flag stays and the next merge sends 35.
    if (!seasons.areCoinsNew || !coins || *coins != Value(seasons.coins)) return;
    seasons.areCoinsNew = false;
    theSeasonPass()->save();
}

}  // namespace game
