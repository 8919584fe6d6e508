#pragma once
#include <string>
#include <vector>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// The experiments that the game asks for.
struct ABTestGroupName {
    static constexpr std::string_view FTUE_1 = "FTUE1", LEVELS_BRANCH = "levels_branch",
                                      ENDLESS_OFFER = "endless_offer",
                                      REWARDED_ADS_NON_PAYER = "more_rewarded_ads_non_payers";
};

/// One experiment: when and for whom it runs, and the player's group in it.
class ABOneTestData : public Object {
public:
    static constexpr int NO_GROUP = -1;
    enum PayerType { EVERYBODY, NEVER_PAID, PAID };

    static Ref<ABOneTestData> fromConfig(const Value& entry);
    /// What can't be read gives a test that never runs.
    static Ref<ABOneTestData> fromSavedString(std::string_view text);
    /// "60|1160,1161|FTUE1|start|end|true|drawn group|group for all|payer type|install time"
    std::string stringify() const;

    /// In this version, and by the device's clock.
    bool isTestEnabled() const;
    bool isTestEnabledByPayerType() const;
    bool isGroupForced() const { return groupForAll >= 0; }
    int userGroup() const { return isGroupForced() ? groupForAll : drawnGroup; }

    int id = 0;
    std::vector<int> version;
    std::string name;
    int groupsCount = 0;
    double startTime = -1, endTime = -1, installTime = -1;  // milliseconds since 1970
    bool onlyForNewUsers = false;
    int payerType = EVERYBODY;
    int groupForAll = NO_GROUP, drawnGroup = NO_GROUP;

    // Its row on the server; not saved.
    std::string recordId;
    bool updateNeeded = true;
};

}  // namespace game
