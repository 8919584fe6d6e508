/*
 * Turns what happens in the game into named events with small records of parameters. Most go
 * through logToBoth(), which gives the same record to the attribution and the analytics logger;
 * level results go through logLevelResult(), because the two loggers get different fields there.
 * The helpers that return a Member read the game's state when they are called, so an event has to
 * be logged before that state moves on. The purchase data is returned as text instead of being
 * logged, and the last three functions supply values to DefaultParameters.
 */
#include "game/analytics/CommonLogger.h"

#include <span>

#include "core/DateText.h"
#include "core/Json.h"
#include "game/analytics/AppsFlyerLogger.h"
#include "game/analytics/AppsFlyerSavedData.h"
#include "game/analytics/DefaultParameters.h"
#include "game/analytics/FireBaseLogger.h"
#include "game/analytics/LogHelper.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/board/GameLocation.h"
#include "game/calendar/EventFacts.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/wallet/BonusNames.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

// Nothing here saves this flag, in contrast to firstOpenLogged, which is part of the saved data.
struct Login {
    bool isLoginLogged = false;
};

using NumberName = std::pair<int, std::string_view>;

// Looked up by number, not by position. A step without an entry, such as 8 or -82, is reported as
// "levelMap".
constexpr NumberName TUTORIAL_STEPS[] = {
    {1, "playButton"},      {2, "comicEnd"},           {3, "levelStart"},
    {4, "firstMove"},       {5, "firstTask"},          {6, "secondTask"},
    {7, "levelEnd"},        {9, "pre_level_tutorial"}, {-84, "consentStartOpening"},
    {-83, "consentOpened"}, {-81, "consentSave"},      {-80, "consentAcceptAll"}};
// League 1, like any other number without an entry, comes out as "bronze".
constexpr NumberName LEAGUES[] = {{2, "silver"}, {3, "gold"}, {4, "emerald"}, {5, "garnet"}, {6, "sapphire"}};

std::string_view nameAmong(std::span<const NumberName> names, int number, std::string_view otherwise) {
    for (const auto& [known, name] : names)
        if (known == number) return name;
    return otherwise;
}

// Callers pass only the event's own parameters, since AppsFlyerLogger::logEvent() adds the
// numbered defaults itself.
void logToBoth(std::string_view name, std::initializer_list<Member> own = {}) {
    const Value parameters = Value::record(own);
    AppsFlyerLogger::logEvent(name, parameters);
    FireBaseLogger::logEvent(name, parameters);
}

// Parameters that several events have.
Member currentLevel() { return {"level", appData()->levelNum}; }
Member lastPlayedLevel() { return {"level", app()->logHelper->lastPlayedLevel}; }
Member levelType() { return {"type", app()->logHelper->getAliasByLevelMode()}; }
Member difficulty() { return {"difficulty", "normal"}; }
Member passStage() { return {"stage", EventFacts::get().passStage()}; }

// A booster that BonusNames doesn't know goes out under the name it was given.
Member boosterItem(std::string_view booster) {
    const BonusNames* bonus = BonusNames::find(booster);
    return {"item_id", bonus ? bonus->itemId : booster};
}

// A name that the record already has is overwritten, so in logLevelResult() the common fields win
// over those the caller sent.
Value withMembers(Value record, std::initializer_list<Member> members) {
    for (const auto& [name, value] : members) record[name] = value;
    return record;
}

// Gives 1 or 0: the plain booster and its unlimited form count alike, and having both is still 1.
int startedWith(TimeBooster::Id type) {
    const TimeBoostersManager* boosters = app()->timeBoostersManager;
    return boosters->isLevelStartedWithBooster(type) ||
           boosters->isLevelStartedWithBooster(TimeBooster::unlimited(type));
}

// Needs a loaded level, as it reads loc()->statistics. Level results therefore have to be logged
// before the level is let go.
Value withBoostersOfLevel(Value record) {
    const LevelStatistics& used = loc()->statistics;
    return withMembers(std::move(record), {{"bomb1", used.bomb1Used},
                                           {"bomb2", used.bomb2Used},
                                           {"bomb3", used.bomb3Used},
                                           {"mitten", used.mittenUsed},
                                           {"booster_moves", startedWith(TimeBooster::MOVES)},
                                           {"booster_vertical", startedWith(TimeBooster::VERTICAL)},
                                           {"booster_horizontal", startedWith(TimeBooster::HORIZONTAL)}});
}

/// Only the attribution service hears of boosters and stars.
void logLevelResult(std::string_view name, const Value& fields, std::initializer_list<Member> stars = {}) {
    const Value result = withMembers(fields, {currentLevel(), levelType(), difficulty(), passStage()});
    AppsFlyerLogger::logEvent(name, withBoostersOfLevel(withMembers(result, stars)));
    FireBaseLogger::logEvent(name, result);
}

/// The balances grow by what is in the pack.
void addPurchased(Value& parameters, const std::vector<GiftData>& pack) {
    // The numbers are the keys under which DefaultParameters sends these balances, so the two
    // lists must change together.
    constexpr std::pair<std::string_view, std::string_view> BALANCES[] = {
        {GamePlayConfig::BONUS_DIAMONDS, "6"},
        {GamePlayConfig::BONUS_BOMB1, "7"},
        {GamePlayConfig::BONUS_BOMB2, "8"},
        {GamePlayConfig::BONUS_BOMB3, "9"},
        {GamePlayConfig::BONUS_MITTEN, "10"}};
    Value::List received;
    // Every gift is listed as its count and item id, but only the five kinds above move a balance.
    // A bonus that comes twice in a pack adds up, because each pass reads what the last one wrote.
    for (const auto& [bonusName, count] : pack) {
        for (const auto& [name, balance] : BALANCES)
            if (name == bonusName)
                parameters[balance] = MathUtils::addUpToLimit(parameters[balance].integer(), count);
        received.push_back(join(count, "_", BonusNames::find(bonusName)->itemId));
    }
    parameters["items_received"] = received;
}

}  // namespace

// ---- the player

void CommonLogger::logLogin() {
    // The exchange sets the flag and returns its old value, so only the first call gets through.
    if (!std::exchange(singleton<Login>()->isLoginLogged, true)) logToBoth("login");
}

void CommonLogger::logPlayerCreatedOpen() {
    if (std::exchange(appData()->appsFlyerData->firstOpenLogged, true)) return;
    // Written before the event goes out: a run that ends in between loses the event instead of
    // sending it twice.
    appData()->write();
    logToBoth("first_open");
}

void CommonLogger::logFbConnect() { logToBoth("connect_facebook"); }

void CommonLogger::logTutorial(int step) {
    logToBoth("tutorial",
              {{"step_number", step}, {"step_name", nameAmong(TUTORIAL_STEPS, step, "levelMap")}});
}

void CommonLogger::logABTest(std::string_view name, std::string_view group) {
    logToBoth("abtest", {{"name", name}, {"group", group}});
}

// ---- levels

void CommonLogger::logLevelStart() {
    logToBoth("level_start", {currentLevel(), levelType(), difficulty(), passStage()});
}

void CommonLogger::logLevelUp(const Value& winData, int starsCount) {
    logLevelResult("level_up", winData, {{"stars_earned", starsCount}});
}

void CommonLogger::logLevelFailed(const Value& failData) { logLevelResult("level_fail", failData); }

// ---- what is earned and spent

void CommonLogger::logCurrencyEarned(std::string_view currency, std::string_view location, int amount) {
    logToBoth(
        "currency_earned",
        {{"source", location}, {"item_id", currency}, {"item_amount", amount}, levelType(), passStage()});
}

void CommonLogger::logCurrencySpend(std::string_view currency, std::string_view location, int amount) {
    logToBoth("currency_spend", {{"source", location},
                                 {"item_id", currency},
                                 {"item_amount", amount},
                                 lastPlayedLevel(),
                                 levelType(),
                                 difficulty()});
}

void CommonLogger::logBoosterEarned(std::string_view booster, std::string_view location, int amount) {
    logToBoth(
        "booster_earned",
        {boosterItem(booster), {"item_amount", amount}, {"source", location}, levelType(), passStage()});
}

void CommonLogger::logBoosterUsed(std::string_view booster, bool isMusicBox) {
    logToBoth("booster_used", {currentLevel(), levelType(), boosterItem(booster), {"music_box", isMusicBox}});
}

// Relies on the bomb kinds lying in a row and in the order of BOOSTERS: TileBomb1 gives index 0,
// the kind after it index 1. Kinds outside that range are passed over.
void CommonLogger::parseAndLogStreakBoosters(std::span<const int> boosters) {
    for (const int kind : boosters)
        if (kind >= TileBomb1 && kind <= TileBomb3)
            logBoosterUsed(GamePlayConfig::BOOSTERS[kind - TileBomb1], true);
}

void CommonLogger::logCollectionItemEarned(std::string_view location, int amount) {
    // Each round takes one item from EventFacts and stops when there is none left, so fewer than
    // `amount` events may go out. An amount of 0 or less logs nothing.
    for (; amount > 0; --amount) {
        const auto item = EventFacts::get().nextTreasure(location);
        if (!item) return;
        // An item with crowns gives two events, the crowns as a currency and then the item itself.
        if (item->crowns) logCurrencyEarned(Collection_Crown, location, *item->crowns);
        logToBoth("ball_earned", {{"ball_id", item->order}, {"set_id", item->page}, {"source", location}});
    }
}

// ---- adverts and offers

void CommonLogger::logAdView(std::string_view format, std::string_view placement) {
    logToBoth("ad_view", {{"format", format}, {"placement", placement}});
}

void CommonLogger::logPromotion(std::string_view action, std::string_view id) {
    logToBoth("promotion", {{"action", action}, {"promo_id", id}});
}

void CommonLogger::logSpecialOfferShown(std::string_view productId, const Value& trigger, Date startDate,
                                        Date endDate) {
    logToBoth("OffersShow", {{"start_date_time", startDate},
                             {"end_date_time", endDate},
                             {"offer_id", productId},
                             {"trigger", trigger},
                             {"game_user_id", appData()->playerId()}});
}

std::string CommonLogger::getPurchaseLogData(const std::optional<std::vector<GiftData>>& contents) {
    // The defaults have to come first, because addPurchased() raises the balances that they put
    // in. With 50 diamonds and 100 in the pack, "6" goes out as 150 if the limit allows it.
    // Without contents the balances stay as they are.
    Value parameters = withMembers(DefaultParameters::addNumbered(), {levelType()});
    if (contents) addPurchased(parameters, *contents);
    return toJson(parameters);
}

// ---- live events

void CommonLogger::logFortuneWheel() { logToBoth("fortune_wheel"); }

void CommonLogger::logMysteryChest(std::string_view action) {
    logToBoth("mystery_chest", {lastPlayedLevel(), {"action", action}});
}

void CommonLogger::logCompetitionEvent(int score, int rank, int league) {
    // Places are sent counting from 1, so a `rank` of 0 goes out as 1.
    logToBoth("competition_event",
              {{"score", score}, {"rank", rank + 1}, {"league", nameAmong(LEAGUES, league, "bronze")}});
}

// ---- reminders

void CommonLogger::logNotification(int id) { logToBoth("notification", {{"id", id}}); }

void CommonLogger::logSentNotification(int id, Date pushTime) {
    logToBoth("notificationSend", {{"id", id}, {"pushTime", toDateText(pushTime)}});
}

// ---- among the default parameters

std::vector<std::string> CommonLogger::activeEvents() {
    std::vector<std::string> names;
    // Each entry is a function that is asked for its name, and an empty answer leaves it out of
    // the list.
    for (const auto& event : ActiveEvents::instance().all)
        if (std::string name = event(); !name.empty()) names.push_back(std::move(name));
    return names;
}

int CommonLogger::daysFromInstall() {
    const auto install = TimeUtils::ParseDateStringToDate(appData()->installDateTime);
    // An install date that can't be parsed counts as 0 days.
    return install ? TimeUtils::getDaysBetween(*install, TimeUtils::now()) : 0;
}

// Settled when the game is compiled, so a build reports the same environment throughout.
std::string_view CommonLogger::environment() {
#ifdef WINTERGLOW_DEVELOPER
    return "sandbox";
#else
    return "production";
#endif
}

}  // namespace game
