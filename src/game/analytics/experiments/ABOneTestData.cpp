#include "game/analytics/experiments/ABOneTestData.h"

#include <algorithm>

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

Ref<ABOneTestData> ABOneTestData::fromConfig(const Value& entry) {
    const auto test = make<ABOneTestData>();
    test->id = entry["id"].integer();
    for (const Value& build : entry["versionAndroid"].list())
        if (build.isNumber()) test->version.push_back(build.integer());
    test->name = entry["name"].text();
    test->groupsCount = entry["groups"].integer();
    test->startTime = entry["startTime"].date().milliseconds;
    test->endTime = entry["endTime"].date().milliseconds;
    test->onlyForNewUsers = entry["onlyForNewUsers"].flag();
    test->payerType = entry["payerType"].integer();
    if (!entry["groupForAll"].isNone()) test->groupForAll = entry["groupForAll"].integer();
    if (!entry["installTime"].isNone()) test->installTime = entry["installTime"].date().milliseconds;
    return test;
}

Ref<ABOneTestData> ABOneTestData::fromSavedString(std::string_view text) {
    constexpr size_t FIELDS_OF_OLDEST_FORM = 7;
    const auto test = make<ABOneTestData>();
    const std::vector<std::string_view> fields = split(text, "|");
    if (fields.size() < FIELDS_OF_OLDEST_FORM) return test;
    const auto number = [&](size_t index, double absent = 0) {
        return index < fields.size() ? toNumber(fields[index]) : absent;
    };
    test->id = toInt32(number(0));
    for (const std::string_view build : split(fields[1], ","))
        test->version.push_back(toInt32(toNumber(build)));
    test->name = fields[2];
    test->startTime = number(3);
    test->endTime = number(4);
    test->onlyForNewUsers = fields[5] == "true";
    test->drawnGroup = toInt32(number(6));
    test->groupForAll = toInt32(number(7, NO_GROUP));
    test->payerType = toInt32(number(8, EVERYBODY));
    test->installTime = number(9, -1);
    return test;
}

std::string ABOneTestData::stringify() const {
    std::string builds;
    for (const int build : version) builds += join(builds.empty() ? "" : ",", build);
    return join(id, '|', builds, '|', name, '|', startTime, '|', endTime, '|', onlyForNewUsers, '|',
                drawnGroup, '|', groupForAll, '|', payerType, '|', installTime);
}

bool ABOneTestData::isTestEnabled() const {
    const double now = TimeUtils::now().milliseconds;
    return startTime >= 0 && startTime < now && now < endTime &&
           std::ranges::count(version, Config::CONFIG().version) > 0;
}

bool ABOneTestData::isTestEnabledByPayerType() const {
    return payerType != (appData()->wasAnyPurchase ? NEVER_PAID : PAID);
}

}  // namespace game
