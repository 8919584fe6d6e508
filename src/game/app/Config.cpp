#include "game/app/Config.h"

#include "core/Context.h"
#include "core/Text.h"
#include "game/app/Settings.h"
#include "platform/Http.h"

namespace game {

namespace {

constexpr const char* REMINDERS[] = {"Santa's waiting for you with lots of challenging levels!",
                                     "Please come back to play, we miss you!",
                                     "Have you met the jumping snowman already?"};

/// So that no button of a developer's build leads nowhere.
void useStandInPages(BuildConfig& config) {
    constexpr std::pair<std::string BuildConfig::*, const char*> PAGES[] = {
        {&BuildConfig::googleid, "org.example.winterglow"},
        {&BuildConfig::supportAddress, "help@example.org"},
        {&BuildConfig::privacyPolicyPage, "https://example.org/privacy-policy/"},
        {&BuildConfig::termsPage, "https://example.org/terms-of-use/"},
        {&BuildConfig::paymentsPage, "https://example.org/payments/"},
        {&BuildConfig::communityPage, "https://example.org/community/"},
        {&BuildConfig::socialAppPage, "https://example.org/social/"},
    };
    // Fills empty settings alone, so whatever the settings file gave is kept.
    for (const auto& [setting, standIn] : PAGES)
        if ((config.*setting).empty()) config.*setting = standIn;
}

void useStandInServer(BuildConfig& config) {
    const auto* http = core::global<platform::Http>();
    const std::string_view domain = http ? http->standInDomain() : "";
    if (domain.empty()) return;
    // Nothing is put between the game's id and the domain, so a dot there has to come with the
    // domain.
    const std::string host = core::join("https://", config.gameid, domain, '/');
    config.backendUrl = host + "parse/";
    if (config.staticFilesUrl.empty()) config.staticFilesUrl = host;
    if (config.graphUrl.empty()) config.graphUrl = host + "graph/";
    if (config.staticHostSuffix.empty()) config.staticHostSuffix = domain;
    useStandInPages(config);
}

}  // namespace

BuildConfig::BuildConfig() {
    // Nine days share three texts in turn: the fourth reminder, on day 10, has index 3, and 3 % 3
    // = 0 gives it the first text again.
    for (size_t i = 0; i < notifications.days.size(); ++i)
        notifications.texts.emplace_back(REMINDERS[i % std::size(REMINDERS)]);
    readSettings(*this);
    // Has to follow readSettings, since an empty address means "none given" only after that.
    if (backendUrl.empty()) useStandInServer(*this);
}

BuildConfig& Config::CONFIG() { return *core::singleton<BuildConfig>(); }

}  // namespace game
