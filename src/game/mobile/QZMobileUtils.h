#pragma once
// Not all of it is called yet: the rest waits for a phone and its services.
#include "game/kit/device/DeviceServices.h"

namespace game {

struct Update;

/// The game's way to the device's services. It starts them and hands them the remote settings; each family is
/// a small class of its own, in the folders beside it.
class QZMobileUtils : public DeviceServices {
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

    /// Where the pictures of other games and a newer levels file lie, without a "/" at the end.
    static std::string staticFilesBase();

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
    static void listenToDevice();
};

}  // namespace game
