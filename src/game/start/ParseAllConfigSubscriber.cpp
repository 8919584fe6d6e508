/*
 * Spreads one record from the server over the slots of RemoteConfigSlots and then has the managers
 * read them. A table pairs each key with its slot and with a rule for when the new value replaces
 * the old one. The slots must be filled before ExternalConfigActions runs, because it and the
 * managers it calls work from what is stored.
 */
#include "game/start/ParseAllConfigSubscriber.h"

#include "game/app/remote/RemoteConfigSlots.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/shop/offers/AwesomeDealManager.h"
#include "game/start/ExternalConfigActions.h"

namespace game {

namespace {

// ALWAYS writes the slot even if the key is missing, WHEN_PRESENT needs the key, and WHEN_TRUE
// also needs its value to count as true. A slot that is not written keeps what it had.
enum class Taken { ALWAYS, WHEN_PRESENT, WHEN_TRUE };

struct Part {
    const char* key;
    // A pointer to a member, so the table can be constant; update applies it to the one instance.
    Value RemoteConfigSlots::*slot;
    Taken taken = Taken::WHEN_PRESENT;
};

constexpr Part PARTS[] = {
    {"config_android", &RemoteConfigSlots::REMOTE_CONFIG, Taken::ALWAYS},
    {"travel_v2_config", &RemoteConfigSlots::travelEventConfig},
    {"streak_event_config", &RemoteConfigSlots::StreakEventConfig, Taken::WHEN_TRUE},
    {"ab_test_config", &RemoteConfigSlots::ABTestConfig, Taken::WHEN_TRUE},
    {"starter_pack_config", &RemoteConfigSlots::starterPackConfigGroupA},
    {"special_offers_config", &RemoteConfigSlots::specialOffersConfig},
    {"special_offers_config_b", &RemoteConfigSlots::specialOffersConfigB},
    {"levelUp_config", &RemoteConfigSlots::levelUpConfig},
    {"expedition_V3_config", &RemoteConfigSlots::expeditionConfig},
    {"competition_config", &RemoteConfigSlots::competitionSettings},
    {"timeBooster_config", &RemoteConfigSlots::timeBoosterConfig},
    {"adaptiveSystem_config", &RemoteConfigSlots::adaptiveSystemConfig},
    {"booster_sale_config", &RemoteConfigSlots::boosterSaleConfig},
    {"help_ukraine_config", &RemoteConfigSlots::helpUkraineConfig},
    {"double_profit_config", &RemoteConfigSlots::doubleProfitConfig},
};

bool isTaken(const Part& part, const Value* value) {
    // Must come before the check of the value, which is null when the key is missing.
    if (part.taken == Taken::ALWAYS) return true;
    return value && (part.taken == Taken::WHEN_PRESENT || value->flag());
}

}  // namespace

void ParseAllConfigSubscriber::update(const Value& data) {
    BaseConfigSubscriber::update(data);
    // Without data only the services are told. The slots and the managers keep what they have.
    if (data.isNone()) return QZMobileUtils::setRemoteConfig(data);
    for (const Part& part : PARTS)
        if (isTaken(part, data.find(part.key))) RemoteConfigSlots::instance().*part.slot = data[part.key];
    // Has no slot and no rule: it is handed over directly, whether the key is there or not.
    AwesomeDealManager::getInstance()->setExternalConfig(data["awesome_deal_config"]);
    ExternalConfigActions::setRemoteConfig();
}

}  // namespace game
