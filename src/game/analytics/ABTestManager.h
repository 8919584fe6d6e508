#pragma once
#include <map>
#include <optional>

#include "game/analytics/experiments/ABOneTestData.h"
#include "game/analytics/experiments/ABTestPlugIns.h"
#include "game/kit/views/Controller.h"

namespace game {

/// Which variants of the game's experiments the player sees. A group is drawn once and saved; the server
/// keeps it too, and where it already knows one, that holds.
class ABTestManager : public Controller {
public:
    /// The wheel's experiment is its own.
    template <typename Wheel>
    explicit ABTestManager(Wheel* wheel)
        : _testResolvers{wheel}, _testGroupProviders{{ABTestGroupName::REWARDED_ADS_NON_PAYER, wheel}} {}

    /// Only the first one of a run is taken.
    void setDataFromConfig(const Value& config);

    /// From 0; -1 when the player takes no part in it.
    int getGroupForTest(std::string_view testName) const;
    /// Also while experiments are switched off.
    const ABOneTestData* getTestByName(std::string_view name) const;

    /// The server has been asked, and the groups are settled.
    EventSender<> onTestsProcessed{this};

protected:
    void build() override;

private:
    using Tests = std::vector<Ref<ABOneTestData>>;

    void loadTests();
    void saveTests();

    void process();
    platform::Future<> prepareTests();
    platform::Future<> prepare(const Ref<ABOneTestData>& test, const Tests& heldBefore);
    bool isAvailable(const ABOneTestData& test) const;
    IABTestGroupProvider* providerOf(const ABOneTestData& test) const;

    void readRecords();
    void onRecords(const Value& reply);
    void adoptRecord(const Value& record);
    void writeRecord(ABOneTestData* test);
    void finish();
    void logGroups() const;

    std::optional<Value> _config;
    bool _isEnabled = false;
    Tests _tests;
    std::vector<Ref<IABTestResolver>> _testResolvers;
    std::map<std::string_view, Ref<IABTestGroupProvider>> _testGroupProviders;

    std::string _playerId;  // for whom the tests were processed last
    bool _parseInProgress = false, _playerIdChangedWhileParse = false;
};

}  // namespace game
