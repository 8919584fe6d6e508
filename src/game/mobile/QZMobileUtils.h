#pragma once
#include <optional>
#include <string>

#include "core/Callback.h"
#include "core/Value.h"
#include "platform/Reports.h"

namespace game {

/// Not built yet: the one way to the device's services: adverts, reminders, alerts, the store. It reads the
/// build's settings whenever it needs them, so that changes reach it.
class QZMobileUtils {
public:
    struct Handlers {
        core::Callback<int /*version*/, bool /*isForced*/, int /*lastVersion*/> update;
        core::Callback<std::string /*token*/> pushRegistered;
        core::Callback<core::Value /*payload*/> pushSelected;
        core::Callback<platform::Telemetry::Answer> attributionAnswered;
    };
    static void init(Handlers handlers);

    static bool isPPAccepted();
    /// The player has agreed to the privacy policy and the terms, today.
    static void savePPAcceptionDate();
    static void openPrivacyPolicy();
    static void openTerms();

    /// The number of the chosen option comes back, from 0.
    static void showAlert(std::string_view message, std::string_view title,
                          std::string_view closeLabel = "OK", std::string_view otherLabel = "",
                          core::Callback<int> closeHandler = {});

    static std::optional<std::string> getDeviceID();
    static std::optional<std::string> getAdvertisingID() { return {}; }
    /// "maker product"
    static std::string getDeviceModel();
    static void registerPlayerID(std::string_view playerID);
    static void registerAttributionEvent(std::string_view name, const core::Value& parameters = {});
    /// The attribution service may know where this link leads: then it answers.
    static void performOnOpenAttribution(std::string_view url);

    // Reminders, where the device has them. One takes the place of another with its id.
    static void scheduleCustomNotification(core::Date date, std::string title, std::string message, int id);
    static void cancelCustomNotification(int id);
    static void cancelAllNotifications();

    static void showNativeBannerAd() {}
    static void hideNativeBannerAd() {}
    static void disableBannerAds() {}
    static void disableFSAds() {}
    static bool isRegisteredForNotifications() { return false; }
    /// The store is reviewing this version.
    static bool showHiddenIAPs() { return false; }
    static void tryToAskNotificationsAuthorisation() {}
    /// None: there is no configuration, it goes on with what it has.
    static void setRemoteConfig(const core::Value&) {}
};

}  // namespace game
