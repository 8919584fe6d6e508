#pragma once
#include <string>
#include <vector>

#include "core/Record.h"

namespace game {

/// The reminders for players who stay away.
struct ReminderConfig {
    bool autoregister = true;
    std::string title = "Come back!";
    std::vector<int> days = {2, 4, 7, 10, 14, 18, 23, 30, 40};  // from now, one reminder each
    std::vector<std::string> texts;
};

/// The settings of this build. Some change while the game runs, and whoever reads them sees it at once.
struct BuildConfig {
    BuildConfig();

    int version = 1160;
    bool cachelevelsxml = false;
    ReminderConfig notifications;
    bool paid = false;       // the player has paid: no adverts
    bool hasCheats = false;  // the developers' menu and keys, for those who ask for them at the start

    // From the settings file, whose example tells what they are; empty where a build has none.
    std::string gameid = "winterglow", googleid;
    std::string backendUrl, backendApplicationId, staticFilesUrl, staticHostSuffix, serverid;
    std::string batchsenderid, adsProviderAppKey;
    std::string attributionKey, attributionImpressionUrl, attributionLinkUrl;
    std::string graphUrl, communityPage, socialAppPage;
    std::string supportAddress, privacyPolicyPage, termsPage, paymentsPage;
    std::string storePages, otherStorePages;
    std::string levelServerUrl, levelServerGameId, levelEditorCode;

    static constexpr auto settings =
        core::record<&BuildConfig::gameid, &BuildConfig::googleid, &BuildConfig::backendUrl,
                     &BuildConfig::backendApplicationId, &BuildConfig::staticFilesUrl,
                     &BuildConfig::staticHostSuffix, &BuildConfig::serverid, &BuildConfig::batchsenderid,
                     &BuildConfig::adsProviderAppKey, &BuildConfig::attributionKey,
                     &BuildConfig::attributionImpressionUrl, &BuildConfig::attributionLinkUrl,
                     &BuildConfig::graphUrl, &BuildConfig::communityPage, &BuildConfig::socialAppPage,
                     &BuildConfig::supportAddress, &BuildConfig::privacyPolicyPage, &BuildConfig::termsPage,
                     &BuildConfig::paymentsPage, &BuildConfig::storePages, &BuildConfig::otherStorePages,
                     &BuildConfig::levelServerUrl, &BuildConfig::levelServerGameId,
                     &BuildConfig::levelEditorCode>();
};

/// What is fixed when the game is built.
class Config {
public:
    static constexpr bool DEV_MODE = false;
    static constexpr bool IS_IOS = false;
    static constexpr bool IS_ANDROID = true;
    static constexpr int LEVEL_COUNT = 12300;

    /// One record for everybody, read from the settings when it is first asked for.
    static BuildConfig& CONFIG();
};

}  // namespace game
