#pragma once
#include <optional>
#include <string>

#include "core/Record.h"

namespace game {

/// What the device's services remember, in a store of their own, apart from the player's saved state. Times
/// are milliseconds of the device's clock; days are numbers like 20240301, in UTC.
struct MobileData {
    /// Read when it is first asked for. Whoever changes it calls `save`.
    static MobileData& instance();
    /// What the disk refuses is written with the next change, or when the player leaves.
    void save() const;
    /// For a new player on this device.
    void reset();
    /// The player is back after a while: this isn't the first launch any more.
    void noteReturn();

    bool firstlaunch = true;
    double firstlaunchtime = 0;

    // Adverts.
    std::optional<double> lastFullscreenAdTime, lastRewardedTime;
    int rewardedCount = 0;
    core::Value fsadstrategy;  // the last table of the remote settings

    // Sales.
    double lastsale = 0;
    core::Value iapsaledata, iappushdata;

    // The privacy policy, and the consent to personalised adverts.
    bool pptosAccepted = false;
    int ppDate = 0, ppAcceptedDate = 0;
    std::optional<bool> eabTCF;
    std::string eabTCFVersion;
    int consentTry = 0;
    std::optional<int> consentPass;

    std::string deviceToken;  // for pushes
    std::optional<int> levelsversion;
    int ratingCounter = 0;

    static constexpr auto fields =
        core::record<&MobileData::firstlaunch, &MobileData::firstlaunchtime,
                     &MobileData::lastFullscreenAdTime, &MobileData::lastRewardedTime,
                     &MobileData::rewardedCount, &MobileData::fsadstrategy, &MobileData::lastsale,
                     &MobileData::iapsaledata, &MobileData::iappushdata, &MobileData::pptosAccepted,
                     &MobileData::ppDate, &MobileData::ppAcceptedDate, &MobileData::eabTCF,
                     &MobileData::eabTCFVersion, &MobileData::consentTry, &MobileData::consentPass,
                     &MobileData::deviceToken, &MobileData::levelsversion, &MobileData::ratingCounter>();

private:
    void load();
};

}  // namespace game
