#pragma once
#include <optional>
#include <string>

#include "core/Callback.h"
#include "core/Value.h"
#include "platform/Reports.h"

namespace game {

struct Update;

/// The game's way to the device's services. It starts them and hands them the remote settings; each family is
/// a small class of its own, in the folders beside it.
class QZMobileUtils {
public:
    struct Handlers {
        core::Callback<Update> update;
        core::Callback<std::string /*token*/> pushRegistered;
        core::Callback<core::Value /*payload*/> pushSelected;
        core::Callback<platform::Telemetry::Answer> attributionAnswered;
    };
    static void init(Handlers handlers);

    /// Harmless when it is repeated. None: there is no configuration, it goes on with what it has.
    static void setRemoteConfig(const core::Value& remote);
    static const core::Value& getGameData();
    /// Adverts that were asked for before the remote settings had come.
    static void showWaitingAds();
    /// Forgets the player: the acceptance, the consent, the counts of adverts.
    static void clearSavedData();
    static bool isPayingUser();

    static bool isPPAccepted();
    /// The player has agreed to the privacy policy and the terms, today.
    static void savePPAcceptionDate();

    /// The number of the chosen option comes back, from 1.
    static void showAlert(std::string_view message, std::string_view title,
                          std::string_view closeLabel = "OK", std::string_view otherLabel = "",
                          core::Callback<int> closeHandler = {});

    static std::optional<std::string> getDeviceID();
    /// "maker product"
    static std::string getDeviceModel();
    /// "Android 13"
    static std::string getDeviceOS();
    /// Nothing until the device has told it, and for a player who doesn't want to be tracked.
    static std::optional<std::string> getAdvertisingID();
    /// Where the pictures of other games and a newer levels file lie, without a "/" at the end.
    static std::string staticFilesBase();

    static void registerPlayerID(std::string_view playerID);
    static void registerAttributionEvent(std::string_view name, const core::Value& parameters = {});
    /// The attribution service may know where this link leads: then it answers.
    static void performOnOpenAttribution(std::string_view url);
    static void logFireBaseEvent(std::string_view name, const core::Value& parameters = {});
    static void registerTutorialComplete();
    static void registerLevelAchieved(int level);

    /// Once the player has answered all that must be asked. There are no adverts before it.
    static void initAdsProvider();
    /// For a host whose advert service can't see by itself that the game goes on, or rests.
    static void appActivatedHandler();
    static void appDeactivatedHandler();
    /// For a developer who sets up a new host.
    static void validateAdsIntegration();

    /// The store is reviewing this version.
    static bool showHiddenIAPs();

private:
    static void startAttribution(core::Callback<platform::Telemetry::Answer> answered, bool isFirstLaunch);
};

}  // namespace game
