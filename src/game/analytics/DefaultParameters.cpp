/*
 * Collects facts about the player and adds them to an event's parameters, under numbers or under
 * names. Both public functions build the same list and differ only in which member of Fact serves
 * as the key. The list is made anew on each call, so it shows the player as they are at that
 * moment. A parameter that already has one of these keys is overwritten.
 */
#include "game/analytics/DefaultParameters.h"

#include <cmath>

#include "game/analytics/ABTestManager.h"
#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/saves/LeaderBoardSavableData.h"
#include "game/app/saves/RewardedAdsSaveData.h"

namespace game {

namespace {

// An empty name keeps a fact out of addNamed(), so the bomb and mitten counts and both test facts
// go out by number alone.
struct Fact {
    std::string_view number, name;
    Value value;
};

/// Cut, not rounded; but 19.99 mustn't lose a cent to the way it is stored.
double cutToCents(double dollars) { return std::floor(dollars * 100 + 1e-6) / 100; }

std::vector<Fact> factsOfPlayer() {
    const AppData& data = *appData();
    const int adverts = data.rewardedAdsData->rvTotalCount;
    // Fact 15 cuts this sum to whole seconds: 61,900 ms become 61.
    const double playTime = data.totalSessionsLengthMs + data.offlineSessionsLengthMs;
    const ABTestManager* tests = app()->abTestManager;
    // Facts 21 and 22 are both -1 when there is no test manager.
    const ABOneTestData* firstSteps = tests ? tests->getTestByName(ABTestGroupName::FTUE_1) : nullptr;
    // CommonLogger::getPurchaseLogData() changes facts 6 to 10 by their numbers, so these must
    // keep their meaning.
    return {{"1", "paying_user", data.wasAnyPurchase},
            {"2", "total_revenue", cutToCents(data.totalRevenue)},
            {"3", "total_ads_watched", adverts},
            {"4", "number_of_payments", data.iapsCounter},
            {"5", "point_in_lifetime", CommonLogger::daysFromInstall()},
            {"6", "balance_diamonds", data.diamondCount},
            {"7", "", data.bomb1Count()},
            {"8", "", data.bomb2Count()},
            {"9", "", data.bomb3Count()},
            {"10", "", data.mittenCount()},
            {"11", "total_stars", data.getTotalStarCount()},
            {"12", "campaign_level", data.maxDoneLevel()},
            {"14", "leaderboard_rank", data.leaderBoard->previousPlace},
            {"15", "total_session_length", static_cast<int64_t>(playTime / 1000)},
            {"16", "number_of_sessions", data.savedSessionsCount},
            {"17", "rv_ad_watcher", adverts > 0},
            {"18", "active_events", toValue(CommonLogger::activeEvents())},
            {"19", "facebook_connect", data.isFacebookConnected},
            {"20", "environment", CommonLogger::environment()},
            {"21", "", tests ? tests->getGroupForTest(ABTestGroupName::FTUE_1) : -1},
            {"22", "", firstSteps ? firstSteps->id : -1}};
}

// `key` points to a member of Fact, which lets one loop serve both kinds of names.
Value addFacts(Value parameters, std::string_view Fact::*key) {
    for (Fact& fact : factsOfPlayer())
        if (!(fact.*key).empty()) parameters[fact.*key] = std::move(fact.value);
    return parameters;
}

}  // namespace

Value DefaultParameters::addNumbered(Value parameters) {
    return addFacts(std::move(parameters), &Fact::number);
}
Value DefaultParameters::addNamed(Value parameters) { return addFacts(std::move(parameters), &Fact::name); }

}  // namespace game
