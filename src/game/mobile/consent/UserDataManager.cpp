/*
 * Copies consent data into the device's preferences and reads it back, both by one table that ties
 * a field to its key and kind. setTCData() writes the fields that are present and flushes once
 * after the loop. getData() gathers the keys that have a value, so its record may be empty.
 */
#include "game/mobile/consent/UserDataManager.h"

#include "game/app/Framework.h"
#include "platform/Stores.h"

namespace game {

namespace {

struct Preference {
    std::string_view field, key;
    Value::Kind kind;

    // Brings a value to the kind of its row before it is stored. What is neither TEXT nor INT is
    // read as a flag, so a further kind needs a branch here.
    Value typed(const Value& value) const {
        if (kind == Value::Kind::TEXT) return value.text();
        return kind == Value::Kind::INT ? Value(value.integer()) : Value(value.flag());
    }
};

// The keys are those of the IAB's consent framework, by which other libraries look them up, so
// they can't be renamed.
constexpr Preference PREFERENCES[] = {
    {"tcString", "IABTCF_TCString", Value::Kind::TEXT},
    {"addtlConsent", "IABTCF_AddtlConsent", Value::Kind::TEXT},
    {"publisherCC", "IABTCF_PublisherCC", Value::Kind::TEXT},
    {"cmpId", "IABTCF_CmpSdkID", Value::Kind::INT},
    {"cmpVersion", "IABTCF_CmpSdkVersion", Value::Kind::INT},
    {"tcfPolicyVersion", "IABTCF_PolicyVersion", Value::Kind::INT},
    {"gdprApplies", "IABTCF_gdprApplies", Value::Kind::INT},
    {"purposeOneTreatment", "IABTCF_PurposeOneTreatment", Value::Kind::INT},
    {"enableAdvertiserConsentMode", "IABTCF_EnableAdvertiserConsentMode", Value::Kind::FLAG},
};

}  // namespace

void UserDataManager::setTCData(const Value& data) {
    platform::Store* preferences = global<platform::Stores>()->preferences();
    for (const Preference& row : PREFERENCES)
        if (const Value* value = data["tcfData"].find(row.field))
            preferences->set(row.key, row.typed(*value));
    preferences->flush();
}

Value UserDataManager::getData() {
    Value all = Value::record();
    for (const Preference& row : PREFERENCES)
        if (const Value* value = global<platform::Stores>()->preferences()->find(row.key))
            all[row.key] = *value;
    return all;
}

}  // namespace game
