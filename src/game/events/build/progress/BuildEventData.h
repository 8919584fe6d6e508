#pragma once
#include <limits>
#include <vector>

#include "core/Time.h"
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

/// More days of an event that were paid for, and what its levels pay since then.
struct BoughtDays {
    Span length{0};
    int multiplier = 1;
    Date date = LONG_PAST;

    Date last(Date end) const { return std::max(end, date) + length; }
};

/// How far the player has come: the same on all of his devices.
struct BuildEventProgress {
    static constexpr double NEVER = std::numeric_limits<double>::max();

    bool isEventStarted = false;
    Date firstStartDate = LONG_PAST;
    int timesBegunAnew = 0;
    bool welcomeShown = false;
    bool isTutorOneShowed = false, isTutorTwoShowed = false, isTutorThreeShowed = false;

    int currencyCount = 0, totalCurrency = 0;  // now, and all that was ever earned
    int maxDoneLevel = 0;
    std::vector<BuildEventUpgradeObjData> upgradeObjects;

    bool isEventCompleted = false;
    double completeEventTime = NEVER;

    double extensionTime = 0;                // milliseconds that were bought, in a row
    int extensionMultiplier = 1;             // of all that is earned since then
    Date extensionPurchaseDate = LONG_PAST;  // of the first of them

    static constexpr auto fields =
        core::record<&BuildEventProgress::isEventStarted, &BuildEventProgress::firstStartDate,
                     &BuildEventProgress::timesBegunAnew, &BuildEventProgress::welcomeShown,
                     &BuildEventProgress::isTutorOneShowed, &BuildEventProgress::isTutorTwoShowed,
                     &BuildEventProgress::isTutorThreeShowed, &BuildEventProgress::currencyCount,
                     &BuildEventProgress::totalCurrency, &BuildEventProgress::maxDoneLevel,
                     &BuildEventProgress::upgradeObjects, &BuildEventProgress::isEventCompleted,
                     &BuildEventProgress::completeEventTime, &BuildEventProgress::extensionTime,
                     &BuildEventProgress::extensionMultiplier, &BuildEventProgress::extensionPurchaseDate>();

    /// He has begun it, or has paid for more days of it.
    bool isWorthKeeping() const { return isEventStarted || extensionTime > 0; }
    /// How often all that is earned counts, whatever a record says.
    int multiplier() const { return std::max(1, extensionMultiplier); }
    void raise(int objectId, int state);
    /// With what he has done in the same event on another device. All things are bought in the same order,
    /// and each level pays once: who has earned more has earned that of the other, and so with who has spent
    /// more.
    void join(const BuildEventProgress& elsewhere, Date end);
    /// They follow those that he still has. The event itself is over at `end`.
    void addDays(const BoughtDays& more, Date end);

private:
    BoughtDays days() const;
    void setDays(const BoughtDays& days);
    void joinDays(const BuildEventProgress& elsewhere, Date end);
};

/// What is saved of him in it. It is changed in place, and nobody keeps a copy.
struct BuildEventData : LivesRecord, BuildEventProgress {
    double welcomeLastTime = 0;
    bool isFarewellShowed = false;

    static constexpr auto fields =
        LivesRecord::fields + BuildEventProgress::fields +
        core::record<&BuildEventData::welcomeLastTime, &BuildEventData::isFarewellShowed>();

    /// Earned by a level, which may have been extended for money.
    void addCurrency(int amount);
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
