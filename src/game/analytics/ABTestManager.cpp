/*
 * Puts the player into groups of A/B tests, in agreement with the saved state and the server's
 * rows. build loads the saved tests, then the config sets process going once a player id is known.
 * prepareTests keeps known groups and draws new ones; after saving them, readRecords asks for the
 * player's rows, adoptRecord lets their groups replace the drawn ones, and writeRecord adds what
 * has no row. finish saves again, announces the result and logs it. _parseInProgress and
 * _playerIdChangedWhileParse hold back a change of player until the read has ended.
 */
#include "game/analytics/ABTestManager.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/server/Parse.h"

namespace game {

namespace {

constexpr std::string_view GROUPS_CLASS = "abTestsSegmentations";

ABOneTestData* testWithId(const std::vector<Ref<ABOneTestData>>& tests, int id) {
    const auto found = std::ranges::find_if(tests, [id](const auto& test) { return test->id == id; });
    return found == tests.end() ? nullptr : found->get();
}

std::string_view letterOfGroup(size_t group) {
    constexpr std::string_view LETTERS = "abcdefg";
    return group < LETTERS.size() ? LETTERS.substr(group, 1) : "";
}

}  // namespace

void ABTestManager::build() {
    constexpr int TEST_OF_NEW_PLAYERS = 60;
    Controller::build();
    _testResolvers.push_back(make<TestNewUserResolver>(TEST_OF_NEW_PLAYERS));
    // Comes before the config, since prepareTests takes the groups that a player already has from
    // _tests.
    loadTests();
    saveTests();
    setDataFromConfig(RemoteConfigSlots::instance().ABTestConfig);
}

int ABTestManager::getGroupForTest(std::string_view testName) const {
    const ABOneTestData* test = getTestByName(testName);
    return _isEnabled && test ? test->userGroup() : ABOneTestData::NO_GROUP;
}

const ABOneTestData* ABTestManager::getTestByName(std::string_view name) const {
    const auto found = std::ranges::find_if(_tests, [name](const auto& test) { return test->name == name; });
    return found == _tests.end() ? nullptr : found->get();
}

// ---- the saved state

void ABTestManager::loadTests() {
    _isEnabled = appData()->abTestEnabled;
    for (const std::string_view saved : split(appData()->abTestData, "$"))
        if (const auto test = ABOneTestData::fromSavedString(saved); test->isTestEnabled())
            _tests.push_back(test);
}

void ABTestManager::saveTests() {
    std::string text;
    for (const ABOneTestData* test : _tests) text += join(text.empty() ? "" : "$", test->stringify());
    if (std::exchange(appData()->abTestData, text) != text) appData()->write();
}

// ---- who is in which group

void ABTestManager::setDataFromConfig(const Value& config) {
    // The first config with a value counts for the whole run; later ones are ignored.
    if (config.isNone() || _config) return;
    _config = config;
    appData()->abTestEnabled = _isEnabled = config["enabled"].flag() && config["tests"].isList();
    appData()->write();
    if (!_isEnabled) return;
    if (appData()->playerId().empty())
        listen(appData()->onPlayerIdChanged, on<&ABTestManager::process>(this));
    process();
}

void ABTestManager::process() {
    if (appData()->playerId().empty() || appData()->playerId() == _playerId) return;
    _playerId = appData()->playerId();
    // _playerId is already the new one; finish sees the flag and reads the rows again for it.
    if (_parseInProgress) {
        _playerIdChangedWhileParse = true;
        return;
    }
    prepareTests().onSuccess(tied([this] {
        saveTests();
        readRecords();
    }));
}

platform::Future<> ABTestManager::prepareTests() {
    // Emptied, so that tests which the config no longer lists are dropped, while the old groups
    // stay at hand for prepare.
    const Tests heldBefore = std::exchange(_tests, {});
    std::vector<platform::Future<>> settled;
    for (const Value& entry : std::as_const(*_config)["tests"].list())
        if (const auto test = ABOneTestData::fromConfig(entry); test->isTestEnabled())
            settled.push_back(prepare(test, heldBefore));
    return platform::all(settled);
}

platform::Future<> ABTestManager::prepare(const Ref<ABOneTestData>& test, const Tests& heldBefore) {
    if (testWithId(_tests, test->id)) return {};  // listed twice, it would get a new group at each start
    // Before the checks of payer type and availability, so a player who is in a test stays in it
    // when these no longer hold.
    if (const ABOneTestData* known = testWithId(heldBefore, test->id)) {
        test->drawnGroup = known->userGroup();
        _tests.push_back(test);
        return {};
    }
    if (!test->isTestEnabledByPayerType() || !isAvailable(*test)) return {};
    // The test joins _tests when its group has come; an answer of NO_GROUP leaves it out.
    return providerOf(*test)->getABTestGroupAsync(test->groupsCount).then(on(this, [this, test](int group) {
        test->drawnGroup = group;
        if (test->userGroup() != ABOneTestData::NO_GROUP) _tests.push_back(test);
    }));
}

bool ABTestManager::isAvailable(const ABOneTestData& test) const {
    for (const IABTestResolver* resolver : _testResolvers)
        if (resolver->testId() == test.id) return resolver->available(test);
    return true;
}

IABTestGroupProvider* ABTestManager::providerOf(const ABOneTestData& test) const {
    const auto own = _testGroupProviders.find(test.name);
    return own == _testGroupProviders.end() ? singleton<NoSegmentsTestGroupProvider>() : own->second.get();
}

// ---- the server's rows

/// Without an answer nothing is written, and the next start asks again.
void ABTestManager::readRecords() {
    _parseInProgress = true;
    _playerIdChangedWhileParse = false;
    // Marks all tests as lacking a row; adoptRecord clears the mark for those that have one, and
    // onRecords writes the others.
    for (ABOneTestData* test : _tests) test->updateNeeded = true;
    Parse::Get(GROUPS_CLASS, {.where = Value::record({{"playerId", Parse::pointer("Player", _playerId)}})},
               tied<Value>(on<&ABTestManager::onRecords>(this)));
}

void ABTestManager::onRecords(const Value& reply) {
    if (!reply["results"].isList()) return;
    for (const Value& record : reply["results"].list()) adoptRecord(record);
    // A row written for another player, unasked, would win over the one that they have.
    for (ABOneTestData* test : _tests)
        if (!_playerIdChangedWhileParse && std::exchange(test->updateNeeded, false)) writeRecord(test);
    finish();
}

/// Of two rows for one test, the later stays.
void ABTestManager::adoptRecord(const Value& record) {
    ABOneTestData* test = testWithId(_tests, record["abTestNum"].integer());
    if (!test) return;
    // With rows r1 and then r2 for one test, r1 is deleted from the server and the group of r2
    // stays. The same row read again deletes nothing.
    const std::string earlier = std::exchange(test->recordId, record["objectId"].text());
    if (!earlier.empty() && earlier != test->recordId) Parse::Delete(GROUPS_CLASS, earlier);
    test->drawnGroup = record["abTestGroup"].integer();
    test->updateNeeded = false;
}

void ABTestManager::writeRecord(ABOneTestData* test) {
    Value row = Value::record({{"playerId", Parse::pointer("Player", _playerId)}});
    // A row kept from an earlier read is handed to the present player; its test number and group
    // stay as they are.
    if (!test->recordId.empty()) return Parse::Put(GROUPS_CLASS, test->recordId, row);
    row["abTestNum"] = test->id;
    row["abTestGroup"] = test->drawnGroup;
    Parse::Post(GROUPS_CLASS, withColumns(row, {LogColumn::PLATFORM}),
                on(test, [test](const Value& reply) { test->recordId = reply["objectId"].text(); }));
    providerOf(*test)->updateGroupsCountInSegments(*test);
}

void ABTestManager::finish() {
    _parseInProgress = false;
    // readRecords clears the flag, so this doesn't repeat by itself. The event below goes out now,
    // and again after the new answer.
    if (_playerIdChangedWhileParse) readRecords();
    saveTests();
    onTestsProcessed.dispatch();
    logGroups();
}

void ABTestManager::logGroups() const {
    // Forced groups, tests without a group and those that aren't available are kept out of the
    // log.
    for (const ABOneTestData* test : _tests)
        if (test->userGroup() >= 0 && !test->isGroupForced() && isAvailable(*test))
            CommonLogger::logABTest(test->name, letterOfGroup(test->userGroup()));
}

}  // namespace game
