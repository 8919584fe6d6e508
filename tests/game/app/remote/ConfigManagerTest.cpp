#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/Config.h"
#include "game/app/remote/ConfigManager.h"
#include "game/app/remote/FirebaseRemoteConfigGetter.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/cloud/server/ParseConfig.h"
#include "game/start/ParseAllConfigSubscriber.h"
#include "platform/fake/FakePlatform.h"

namespace game {
namespace {

using testing::ElementsAre;

class ConfigManagerTest : public testing::Test {
protected:
    ConfigManagerTest() {
        device.http->server = [this](const platform::Request& request) {
            asked.push_back(request.method + ' ' + request.url);
            return reply;
        };
        device.files->put(platform::Root::INSTALL, "settings.json",
                          R"({"backendUrl": "https://example.org/parse/"})");
        play([] {
            manager()->initManager(make<ParseAllConfigSubscriber>(), make<ParseConfig>(),
                                   {"welcome_back_config"});
        });
    }

    static ConfigManager* manager() { return ConfigManager::instance(); }
    void play(const std::function<void()>& work) { context.enter(work); }

    void fetch() {
        play([] { manager()->fetchConfigs(); });
        for (int i = 0; i < 10; ++i) device.time->advance(1);
    }

    /// Writes down what a feature hears: its raw configuration, each time it is told.
    void subscribe() {
        play([this] {
            subscriber = make<FirebaseRemoteConfigSubscriber>();
            subscriber->updatedEvent.addListener(
                always([this] { heard.push_back(toJson(subscriber->getRawConfig())); }));
            manager()->addedSubscriber(subscriber);
        });
    }

    RemoteConfigSlots slots() {
        RemoteConfigSlots slots;
        play([&] { slots = RemoteConfigSlots::instance(); });
        return slots;
    }

    Context context;
    const platform::FakePlatform device = platform::makeFakePlatform(context);
    platform::Reply reply{200, "", ""};  // to every request
    std::vector<std::string> asked;
    Ref<FirebaseRemoteConfigSubscriber> subscriber;
    std::vector<std::string> heard;
};

TEST_F(ConfigManagerTest, EachFeatureFindsItsPartOfTheServersConfiguration) {
    reply.body = R"({"params": {"config_android": {"a": 1}, "streak_event_config": {"b": 2},
                                        "starter_pack_config": [3], "booster_sale_config": {"c": 4}}})";
    fetch();
    EXPECT_THAT(asked, ElementsAre("GET https://example.org/parse/config"));
    EXPECT_EQ(slots().REMOTE_CONFIG["a"], Value(1));
    EXPECT_EQ(slots().boosterSaleConfig["c"], Value(4));

    // What isn't there any more stays, but for the services' settings. Null takes away, except where only
    // truth counts.
    reply.body = R"({"params": {"streak_event_config": null, "starter_pack_config": null}})";
    fetch();
    EXPECT_TRUE(slots().REMOTE_CONFIG.isNone());
    EXPECT_EQ(slots().StreakEventConfig["b"], Value(2));
    EXPECT_TRUE(slots().starterPackConfigGroupA.isNone());
    EXPECT_EQ(slots().boosterSaleConfig["c"], Value(4));
}

TEST_F(ConfigManagerTest, TriesFiveTimesInARow) {
    reply.body = "{}";
    fetch();
    EXPECT_EQ(std::exchange(asked, {}).size(), 5);
    fetch();
    EXPECT_EQ(std::exchange(asked, {}).size(), 1);
    reply.body = R"({"params": {}})";
    fetch();
    reply.status = 500;
    asked.clear();
    fetch();
    EXPECT_EQ(asked.size(), 5);
}

TEST_F(ConfigManagerTest, TheServicesTextsBecomeOneRecord) {
    device.remoteValues->values = {
        {"assetsBundles", "[1]"}, {"welcome_back_config", R"({"a":2})"}, {"unknown", "3"}};
    subscribe();
    fetch();
    fetch();
    constexpr const char* ALL = R"({"assetsBundles":[1],"welcome_back_config":{"a":2}})";
    EXPECT_THAT(heard, ElementsAre("null", ALL, ALL));

    // One that comes later is told at once.
    heard.clear();
    subscribe();
    EXPECT_THAT(heard, ElementsAre(ALL));
}

TEST_F(ConfigManagerTest, AFailureTakesNothingAway) {
    device.remoteValues->values["assetsBundles"] = "[1]";
    fetch();
    subscribe();
    device.remoteValues->values["assetsBundles"] = "[2]";
    device.remoteValues->reachable = false;
    fetch();
    constexpr const char* OLD = R"({"assetsBundles":[1]})";
    EXPECT_THAT(heard, ElementsAre(OLD, OLD));
}

TEST_F(ConfigManagerTest, ABrokenTextIsAnErrorThatCostsNothing) {
    Ref<FirebaseRemoteConfigGetter> getter;
    play([&] {
        getter = make<FirebaseRemoteConfigGetter>(
            std::vector<const char*>{"season_pass_config", "endless_offer_config"});
        getter->fetchErrorEvent.addListener(always([&] { heard.emplace_back("error"); }));
        getter->fetchSuccessEvent.addListener(always([&] { heard.push_back(toJson(getter->getData())); }));
    });
    const auto publish = [&](const char* first, const char* second, const char* last) {
        device.remoteValues->values = {
            {"assetsBundles", first}, {"season_pass_config", second}, {"endless_offer_config", last}};
        play([&] { getter->fetchData(); });
        device.time->advance(10);
        return std::exchange(heard, {});
    };
    EXPECT_THAT(publish("1", "{broken", "1"),
                ElementsAre("error", R"({"assetsBundles":1,"endless_offer_config":1})"));
    EXPECT_THAT(publish("2", "2", "2"),
                ElementsAre(R"({"assetsBundles":2,"season_pass_config":2,"endless_offer_config":2})"));
    EXPECT_THAT(
        publish("3", "", "3"),
        ElementsAre("error", R"({"assetsBundles":3,"season_pass_config":2,"endless_offer_config":3})"));
}

TEST_F(ConfigManagerTest, ASlotTellsOnlyOfWhatDiffers) {
    const struct {
        const char *before, *after;
        bool isTold;
    } cases[] = {{R"({"a": 0, "b": [false, ""]})", R"({"b": [false, ""], "a": 0})", false},
                 {R"({"a": 1})", "null", false},
                 {R"({"a": 1})", R"({"a": "1"})", true},
                 {R"({"a": {"b": 1}})", R"({"a": {}})", true},
                 {R"({"a": [null]})", R"({"a": [null]})", true}};
    for (const auto& change : cases) {
        play([&] {
            bool isTold = false;
            const Ref<TypedConfig> slot = make<TypedConfig>(ConfigType::FB_REMOTE);
            slot->setData(*parseJson(change.before));
            slot->updatedEvent.addListener(always([&] { isTold = true; }));
            slot->setData(*parseJson(change.after));
            EXPECT_EQ(isTold, change.isTold) << change.after;
        });
    }
}

TEST_F(ConfigManagerTest, ThereIsOne) {
    play([] { EXPECT_THROW(make<ConfigManager>(), Error); });
}

}  // namespace
}  // namespace game
