#pragma once
#include "game/shop/offers/AwesomeDealManager.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "tests/game/events/common/EventPlayer.h"

/// Short ways to each kind of offer, for stories that run inside the game.
namespace game {

inline Value json(std::string_view text) { return parseJson(text).value(); }

inline void configureStarterPacks(const Value& packs) {
    RemoteConfigSlots::instance().starterPackConfigGroupA = Value::record({{"iappush", packs}});
    app()->starterPacksManager->setExternalConfig();
}

/// One of group A, for the player's first day.
inline void offerStarterPack(int number) {
    configureStarterPacks(
        json(join(R"([{"product": "kvl_newstarter_)", number, R"(", "discount": 80, "duration": 1}])")));
}

/// One of group B, for an hour from now.
inline void raisePack(std::string_view goods, std::string_view trigger = "fail_d_bomb") {
    Value pack = changed(
        R"({"product": "kvl_starter_bomb_3", "discount": 60, "duration": 60, "segmentID": 3})", goods);
    appData()->starterPackSegments = json(R"([{"SegmentID": 3}])");
    configureStarterPacks(Value::List{pack});
    pack["triggerID"] = trigger;
    pack["startTime"] = TimeUtils::now().milliseconds;
    appData()->currentStarterPack = pack;
}

inline void configureSpecialOffers(const Value& config) {
    RemoteConfigSlots::instance().specialOffersConfig = config;
    app()->specialOffersManager->setExternalGroupsConfig();
}

/// For a payer: it runs two hours, and then there is a long pause.
inline void offerSpecial(std::string_view goods) {
    Value config =
        json(R"({"config": {"offerDuration": 2, "delay": 99, "hoursFromLastBuy": 1, "fromLevel": 0},
                            "groups": [{"name": "all", "from": 0, "to": 99}]})");
    config["groups"].list()[0]["offers"] =
        Value::List{changed(R"({"product": "kvl_specialoffer_1", "price": 4.99, "discount": 50})", goods)};
    appData()->wasAnyPurchase = true;
    configureSpecialOffers(config);
}

/// For five more hours.
inline void offerDeal(std::string_view changes = "{}") {
    Value deal = changed(R"({"product": "kvl_newpack3_sale", "discount": 40, "allUsers": true})", changes);
    deal["start"] = toDateText({TimeUtils::now().milliseconds - TimeUtils::HOUR});
    deal["end"] = toDateText({TimeUtils::now().milliseconds + 5 * TimeUtils::HOUR});
    AwesomeDealManager::getInstance()->setExternalConfig(deal);
}

/// No offer opens by itself.
inline void haveJustSeenAnOffer() { appData()->setLastSaleShown(TimeUtils::now().milliseconds); }

}  // namespace game
