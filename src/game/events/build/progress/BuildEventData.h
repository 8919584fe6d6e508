#pragma once
#include <limits>
#include <vector>

#include "game/events/build/progress/BuildEventConfig.h"
#include "game/events/common/LivesRules.h"

/// What is saved of a build event.
namespace game {

/// How far one of its things has come. Those that nobody has bought anything for are left out.
struct BuildEventUpgradeObjData {
    int id = -1, openStateId = -1;
    std::string lastResourceName = {};

    static constexpr auto fields =
        core::record<&BuildEventUpgradeObjData::id, &BuildEventUpgradeObjData::openStateId,
                     &BuildEventUpgradeObjData::lastResourceName>();
};

/// What the player has done in it. It is changed in place, and nobody keeps a copy.
struct BuildEventData : LivesRecord {
    static constexpr double NEVER = std::numeric_limits<double>::max();

    bool isEventStarted = false;
    Date firstStartDate = LONG_PAST;
    bool welcomeShown = false;
    double welcomeLastTime = 0;
    bool isTutorOneShowed = false, isTutorTwoShowed = false, isTutorThreeShowed = false;

    int currencyCount = 0, totalCurrency = 0;  // now, and all that was ever earned
    int maxDoneLevel = 0;
    std::vector<BuildEventUpgradeObjData> upgradeObjects;

    bool isEventCompleted = false;
    double completeEventTime = NEVER;
    bool isFarewellShowed = false;

    double extensionTime = 0;     // milliseconds that were bought
    int extensionMultiplier = 1;  // of all that is earned since then
    Date extensionPurchaseDate = LONG_PAST;

    static constexpr auto fields =
        LivesRecord::fields +
        core::record<&BuildEventData::isEventStarted, &BuildEventData::firstStartDate,
                     &BuildEventData::welcomeShown, &BuildEventData::welcomeLastTime,
                     &BuildEventData::isTutorOneShowed, &BuildEventData::isTutorTwoShowed,
                     &BuildEventData::isTutorThreeShowed, &BuildEventData::currencyCount,
                     &BuildEventData::totalCurrency, &BuildEventData::maxDoneLevel,
                     &BuildEventData::upgradeObjects, &BuildEventData::isEventCompleted,
                     &BuildEventData::completeEventTime, &BuildEventData::isFarewellShowed,
                     &BuildEventData::extensionTime, &BuildEventData::extensionMultiplier,
                     &BuildEventData::extensionPurchaseDate>();

    /// Earned by a level, which may have been extended for money.
    void addCurrency(int amount);
    void raise(int objectId, int state);
    /// The event begins anew. Lives, and what the player has seen of it, stay.
    void clearProgress();
};

/// The offer to go on for money. There is one for both classes, and it lies with the fair.
struct BuildEventExtensionLocalData {
    double offerStartDate = 0;  // when it was first shown after the end
    bool offerBought = false;

    static constexpr auto fields = core::record<&BuildEventExtensionLocalData::offerStartDate,
                                                &BuildEventExtensionLocalData::offerBought>();
};

/// One class of the event: which one the player has begun, and how far he has come.
struct BuildEventSavedData {
    BuildEventConfig config = {};
    BuildEventData data = {};
    BuildEventExtensionLocalData extensionData = {};

    static constexpr auto fields = core::record<&BuildEventSavedData::config, &BuildEventSavedData::data,
                                                &BuildEventSavedData::extensionData>();
};

}  // namespace game
