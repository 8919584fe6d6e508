#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/consent/Consent.h"
#include "game/mobile/consent/PolicyAlerts.h"
#include "game/mobile/consent/UserDataManager.h"
#include "tests/game/mobile/AdvertsTest.h"

namespace game {
namespace {

TEST(ConsentVersionTest, TellsWhenToAskAgain) {
    const struct {
        const char *answered, *current;
        bool hasChanged;
    } cases[] = {{"1.2", "1.2", false},  {"1.2", "1.3", true},   {"1.3", "1.2", false}, {"2.0", "1.5", true},
                 {"1.9", "1.10", false}, {"1.2", "1.2.0", true}, {"", "0.0.1", false},  {"", "1.0.0", true},
                 {"1.0", "", true},      {"", "", true}};
    for (const auto& [answered, current, hasChanged] : cases)
        EXPECT_EQ(Consent::hasVersionChanged(answered, current), hasChanged) << answered << " to " << current;
}

using ConsentTest = AdvertsTest;

PLAY_TEST(ConsentTest, AfterTwoFailedTriesTheAskingRestsForSomeRuns) {
    Consent::registerConsentTry();
    EXPECT_TRUE(Consent::shouldAskConsent());
    Consent::registerConsentTry();
    int runs = 0;
    for (; !Consent::shouldAskConsent() && runs < 99; ++runs) {
        Consent ofThisRun;
        ofThisRun.registerConsentPass();
        ofThisRun.registerConsentPass();
    }
    EXPECT_EQ(runs, 7);
    Consent::registerConsentTry();
    EXPECT_TRUE(Consent::shouldAskConsent());
    Consent::registerConsentTry();
    EXPECT_FALSE(Consent::shouldAskConsent());
}

PLAY_TEST(ConsentTest, AnAnswerReachesTheProviderBeforeOrAfterItsStart) {
    game.wait(1);
    MobileData::instance().eabTCF.reset();
    std::vector<bool> changes;
    const Callback<bool> note = always([&](bool answer) { changes.push_back(answer); });
    Consent::consentOptOut(note);
    Consent::consentOptOut(note);
    allowAdverts();
    EXPECT_EQ(game.device.ads->consent, false);
    Consent::consentOptIn(note);
    EXPECT_EQ(game.device.ads->consent, true);
    EXPECT_THAT(changes, ElementsAre(false, true));
}

PLAY_TEST(ConsentTest, ANewerPolicyIsToldOfOnceInTheDevicesLanguage) {
    configureMobile(R"({"ppDate": 20231201})");
    game.wait(0.1);
    EXPECT_EQ(alert(), "") << "That is the one that was accepted";
    game.device.device->change().languages = {"de-AT"};
    for (int arrival = 0; arrival < 2; ++arrival) configureMobile(R"({"ppDate": 20240401})");
    game.goAway(1);
    EXPECT_EQ(alert(), "Wichtig");
    answer("OK");
    game.goAway(1);
    game.wait(0.1);
    EXPECT_EQ(alert(), "");
    EXPECT_TRUE(QZMobileUtils::isPPAccepted());
}

PLAY_TEST(ConsentTest, TheDevicesOwnAlertsAskUntilTheyAreAnswered) {
    Config::CONFIG().termsPage = "https://example.org/t";
    Config::CONFIG().privacyPolicyPage = "https://example.org/p";
    game.device.device->change().languages = {"uk"};
    QZMobileUtils::clearSavedData();
    int accepted = 0, changed = 0;
    singleton<PolicyAlerts>()->showPPAccept(always([&] { ++accepted; }));
    answer("Terms of Service");
    EXPECT_FALSE(QZMobileUtils::isPPAccepted());
    answer("Confirm");
    EXPECT_TRUE(QZMobileUtils::isPPAccepted());
    for (const char* button : {"Read Privacy Policy", "Change/Revoke Consent"}) {
        PolicyAlerts::showPrivacySettings(always([&] { ++changed; }));
        answer(button);
    }
    EXPECT_EQ(std::pair(accepted, changed), std::pair(1, 1));
    EXPECT_THAT(game.device.links->opened, ElementsAre("https://example.org/t", "https://example.org/p"));
}

PLAY_TEST(ConsentTest, PreferencesTakeOnlyWhatThePlatformHasTold) {
    UserDataManager::setTCData(*parseJson(R"({"tcfData": {"tcString": "abc", "gdprApplies": true}})"));
    UserDataManager::setTCData(*parseJson(R"({"tcString": "no"})"));
    EXPECT_EQ(UserDataManager::getData(),
              Value::record({{"IABTCF_TCString", "abc"}, {"IABTCF_gdprApplies", 1}}));
}

}  // namespace
}  // namespace game
