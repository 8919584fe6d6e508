/*
 * Builds the rows of the developers' test screens. testScreens() gives the buttons that lead to
 * them: leadsTo() keeps a function that makes one screen's columns, and calls it on a press to
 * fill a new TestScreen. The builders return long before their buttons are pressed, so the acts
 * capture copies, shared state or pointers to lasting objects, and never references to a builder's
 * locals. Answers that come later are mostly shown in a developers' dialog.
 */
#include "game/cheats/screens/TestPages.h"

#include "core/Json.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/screens/TestScreen.h"
#include "game/cheats/tools/DeveloperTables.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/cloud/progress/OldPlayerProgressController.h"
#include "game/cloud/server/ParseDB.h"
#include "game/events/competition/CompetitionManager.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/levels/files/LevelsLoaderDataProvider.h"
#include "game/levels/files/LevelsManager.h"
#include "game/mobile/consent/UserDataManager.h"
#include "game/mobile/reminders/Reminders.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "platform/Files.h"
#include "platform/Future.h"
#include "platform/Notifications.h"
#include "platform/Reports.h"
#include "platform/Time.h"

namespace game {

namespace {

// ---- bubbles

constexpr Point LEFT_EDGE{255, 1800}, MIDDLE{768, 1000}, RIGHT_EDGE{1281, 1800};

const std::vector<GiftData> FEW_GIFTS{
    {"wood_ticket", 1}, {"silver_ticket", 1}, {"season_pass_coins", 1}, {"gold_ticket", 1}, {"bomb3", 1}};
// manyGifts() goes through these sets one by one, and showPrizes() repeats the first as often as
// it needs. None may be empty, because showPrizes() divides by the first one's size.
const std::vector<GiftData> GIFT_SETS[] = {
    {{"bomb1", 1},
     {"bomb2", 42},
     {"mitten", 2},
     {"bomb3", 5},
     {"diamonds", 6},
     {"candyIcon", 6},
     {"horizontal", 6},
     {"vertical", 6},
     {"moves", 6},
     {"wood_ticket", 6}},
    {{"collection_item", 42},
     {"collection_uniq", 1},
     {"mitten", 4},
     {"bomb1", 5},
     {"bomb2", 1},
     {"bomb3", 1},
     {"moves", 6},
     {"wood_ticket", 6}},
    {{"collection_uniq", 1}, {"bomb1", 2}, {"bomb2", 3}, {"bomb3", 12}}};

// The gifts are asked for at each press and not when the row is made, so one button can show
// another set after G+.
CheatRow popup(std::string_view label, Point place, const CommonGiftsPopupFactory& factory,
               const std::function<std::vector<GiftData>()>& gifts) {
    // Everything is captured by value, the factory too, since the arguments are gone by the time
    // of the press.
    return {std::string(label), WHITE, [=] { TestScreen::togglePopup(place, factory, gifts()); }};
}

/// A result that takes a second, and three steps that make something else of it.
void tryPromise() {
    // The timer's lambda holds a copy of the promise. Both copies stand for one result, so
    // succeeding there sets off the steps that are attached here.
    const platform::Promise<std::string> promise;
    global<platform::Time>()
        ->after(1000, always([promise] { promise.succeed("succeeded result"); }))
        .detach();
    // Each step gets what the one before has returned: the text becomes 1, then 1 + 1 goes into a
    // record, and the dialog shows someValue as 2. The steps are attached at once, while the
    // result is still a second away.
    promise.then(always([](const std::string&) { return 1; }))
        .then(always([](int one) { return Value::record({{"someValue", one + 1}}); }))
        .onSuccess(always([](const Value& result) { Log::showDevDialog(toJson(result)); }));
}

std::vector<CheatColumn> fewGifts() {
    const auto gifts = [] { return FEW_GIFTS; };
    // All three bubbles point at the same place, so only their alignment differs.
    return {{popup("showPopL", LEFT_EDGE, {PopupAlign::LEFT}, gifts),
             popup("showPopC", LEFT_EDGE, {PopupAlign::CENTER}, gifts),
             popup("showPopR", LEFT_EDGE, {PopupAlign::RIGHT}, gifts)},
            {{"Promise", WHITE, tryPromise},
             {"GetStorage", WHITE, [] { Log::showDevDialog(toJson(UserDataManager::getData())); }}}};
}

std::vector<CheatColumn> manyGifts() {
    // The four popup rows and G+ share this index. It is on the heap because the rows outlive this
    // function, and it starts at 0 again each time the screen is opened.
    const auto set = std::make_shared<size_t>(0);
    const auto gifts = [set] { return GIFT_SETS[*set]; };
    // Here each alignment is tried where it is needed, at the left edge, in the middle and at the
    // right edge.
    return {{popup("showPopL", LEFT_EDGE, {PopupAlign::LEFT}, gifts),
             popup("showPopC", MIDDLE, {PopupAlign::CENTER}, gifts),
             popup("showPopR", RIGHT_EDGE, {PopupAlign::CORNER_RIGHT}, gifts),
             popup("PopСDown", MIDDLE, {PopupAlign::CENTER, true}, gifts),
             {"G+", WHITE, [set] { *set = (*set + 1) % std::size(GIFT_SETS); }}}};
}

// ---- progress

/// A record for each level that was ever scored, as old versions wrote them.
void saveInOldForm() {
    Value::List requests;
    // A score of 0 means that the level was never scored, so it gets no record.
    for (int index = 0; index < Config::LEVEL_COUNT; ++index)
        if (appData()->scores[index] != 0)
            requests.push_back(OldPlayerProgressController::createBatchRequestForLevelData(
                "", index, appData()->scores[index], appData()->stars[index]));
    // All the records go out in one batch, and without any score no request is made.
    if (!requests.empty()) ParseDB::runBatchRequests(requests);
}

// Goes on from the highest level done: with 30 done and a count of 10, levels 31 to 40 are won,
// with scores.
void openWithScores(int count) {
    const int done = appData()->maxDoneLevel();
    winLevels({.first = done + 1, .last = done + count, .haveScores = true});
}

/// Of the first players that the developer has noted in his table.
void tellOtherScores() {
    constexpr size_t PLAYERS = 4;
    std::vector<std::string> players = readTable(PLAYERS_TABLE);
    // Only a longer list is cut. Resizing a shorter one would fill it up with empty ids.
    if (players.size() > PLAYERS) players.resize(PLAYERS);
    // The scores arrive later and are kept by the manager, so the callback reads them from there,
    // under the same level number 0 that was asked for.
    app()->playerProgressManager->getScoresByLevelNumWithinFriends(0, players, on(app(), [] {
        Log::showDevDialog(toJson(app()->playerProgressManager->getPreLoadedScoreDataByLevel(0)));
    }));
}

std::vector<CheatColumn> progress() {
    // The rows capture this pointer, so the manager has to live as long as the buttons of this
    // screen.
    PlayerLevelsProgressManager* levels = app()->playerProgressManager;
    const auto forgetMerge = [] {
        // Only the mark is taken back. The scores and stars stay as they are.
        appData()->isOldLevelDataSynced = false;
        appData()->write();
    };
    return {{{"o10lvl", WHITE, [] { openWithScores(10); }},
             {"alllvl", WHITE, [] { openWithScores(Config::LEVEL_COUNT); }},
             {"clrSvdProg", WHITE, [] { appData()->clearUserProgress(); }}},
            {{"saveToOld", WHITE, saveInOldForm},
             {"syncPrg", WHITE, [levels] { levels->syncScores(); }},
             {"clrSvdProgServ", WHITE, [levels] { levels->removeLevelData(appData()->playerId(), true); }},
             {"isSync False", WHITE, forgetMerge},
             {"otherProgr", WHITE, tellOtherScores}}};
}

// ---- levels

CheatRow loadLevel(std::string_view label, const PackLevelLoadVO& level) {
    // Made once and copied into both lambdas, so the line at the start and the answer name the
    // level in the same words.
    const std::string name = join("level ", level.levelNum, " of ", level.levelPackName);
    return {std::string(label), WHITE, [=] {
                Log::dev(join("Start GET Level DATA, ", name));
                // An answer without a level isn't dropped: the dialog then shows the error's
                // message in its place.
                const auto tell = [name](const LevelAnswer& answer) {
                    Log::showDevDialog(answer.level ? join("There is ", name)
                                                    : join("No ", name, ": ", answer.error.message));
                };
                app()->levelsManager->getLevelDataByNumAndPack(level, on(app(), tell));
            }};
}

std::vector<CheatColumn> levelFiles() {
    const auto forgetConfig = [] {
        // Replaces the whole local data with an empty one, then writes the save so that the change
        // isn't lost with this run.
        LevelsLoaderDataProvider::getInstance()->localData = {};
        appData()->write();
    };
    const auto tellSource = [] {
        // The plus turns the type into a plain number, which join() can write.
        Log::showDevDialog(join("source ", +app()->levelsManager->loadedConfigType()));
    };
    return {{{"Fetch", WHITE, [] { app()->levelsManager->fetchConfigs(); }},
             loadLevel("LD MLP 99", {"MLP", 201}),
             loadLevel("LD TRA 25", {"TravelLevels_LP", 25}),
             loadLevel("LD Test 201", {"Main_TEST_B", 201})},
            {{"ClearSave", WHITE, forgetConfig},
             {"DelFiles", WHITE, [] { global<platform::Files>()->remove("levels"); }},
             {"getOptimalConfig", WHITE, [] { app()->levelsManager->loadConfigOnly(); }},
             {"ConfType", WHITE, tellSource}}};
}

// ---- the device's services

CheatRow setSegment(const char* segment) {
    // Keeps the bare pointer, which is enough for the literals below. A text built at run time
    // would be gone before the press.
    return {join("sendSeg", segment), WHITE,
            [segment] { global<platform::Telemetry>()->setProperty("segment_paid", segment); }};
}

std::vector<CheatColumn> segments() {
    return {{{"createPlayer", WHITE, [] { ParseDB::postPlayer(Value::record(), {}); }},
             setSegment("0"),
             setSegment("1"),
             setSegment("2")}};
}

std::vector<CheatColumn> notifications() {
    constexpr int TEST_NOTE = 500;
    const auto remindSoon = [] {
        // Dates count in milliseconds, so the ten seconds are turned into 10000 before they are
        // added. That leaves time to put the game into the background.
        const Date soon{TimeUtils::now().milliseconds + TimeUtils::secondsToMs(10)};
        Reminders::scheduleCustomNotification(soon, "title", "Test Screen Notification", TEST_NOTE);
    };
    return {{{"askPerm", WHITE, [] { Reminders::registerForNotifications(); }},
             {"scheduleNotif", WHITE, remindSoon},
             {"setBadge", WHITE, [] { global<platform::Notifications>()->setBadge(4); }}}};
}

std::vector<CheatColumn> remoteValues() {
    const auto setDefaults = [] {
        global<platform::RemoteValues>()->setDefaults(
            Value::record({{"sp_startDate", "2023/06/06 18:06:00 GMT +0000"}, {"isUkraine", true}}));
    };
    // Nothing waits for the fetch, so this button gives no sign of when the values have come.
    return {{{"FetchConfig", WHITE, [] { global<platform::RemoteValues>()->fetch({}).detach(); }},
             {"SetDef", WHITE, setDefaults}}};
}

/// Asks the server for the standings, and shows them.
std::vector<CheatColumn> race() {
    return {{{"updCompetition", WHITE, [] { CompetitionManager::getInstance()->showMainDialogWithData(); }}}};
}

// ---- the season's prizes

/// So many at once, each granted every time.
CheatRow showPrizes(int count) {
    return {join("showUnclaimed ", count), WHITE, [count] {
                std::vector<GiftBoosterData> gifts;
                // The remainder starts the set over when it runs out. It has ten gifts, so a count
                // of 12 takes them all and then the first two, bomb1 and bomb2, once more.
                for (int i = 0; i < count; ++i) gifts.emplace_back(GIFT_SETS[0][i % GIFT_SETS[0].size()]);
                const Ref prizes = make<BoostersModel>(gifts, BoostersModel::SEASON_PASS_UNCLAIMED);
                // The prizes are added before the effect runs, and the effect then gets the same
                // model to show.
                prizes->addReward(false);
                app()->cheats->run(make<RewardEffectController>(prizes));
            }};
}

std::vector<CheatColumn> seasonPass() {
    // Counts below and above each other's rows of prizes, to see how the effect lays out different
    // numbers.
    return {{showPrizes(12), showPrizes(15), showPrizes(18), showPrizes(20), showPrizes(23), showPrizes(11)}};
}

// Takes the builder and not its columns, so they are made anew at each press and start with fresh
// state. A new test screen needs a builder and a row in testScreens().
CheatRow leadsTo(std::string_view label, std::vector<CheatColumn> (*columns)()) {
    return {std::string(label), WHITE, [columns] { app()->changeScreen(make<TestScreen>(columns())); },
            CheatRow::CLOSES};
}

}  // namespace

std::vector<CheatColumn> testScreens() {
    return {
        {leadsTo("Test1", fewGifts), leadsTo("Competition", race), leadsTo("NotifTest", notifications),
         leadsTo("SecondTest", progress), leadsTo("SegmentTest", segments), leadsTo("3Test", remoteValues),
         leadsTo("LLOAD", levelFiles), leadsTo("SP Test", seasonPass), leadsTo("Set Test", collectionSets)},
        {leadsTo("PoPuP", manyGifts)}};
}

}  // namespace game
