#pragma once
#include "core/Time.h"
#include "game/app/saves/LongPast.h"
#include "game/events/fortuneWheel/spin/FortuneWheelData.h"

namespace game {

/// What is saved of the wheel, beside its configuration.
struct FortuneSavedData {
    Date lastSpinDate = LONG_PAST;      // for an advert
    Date lastFreeSpinDate = LONG_PAST;  // of the daily one
    int countOfPlayedLevels = 0;        // since the player last looked
    int adsViewedCount = 0;             // on the day of the last one
    bool isTutorialShowed = false, canShowNewSign = true;
    int freeSpinCount = 0, silverSpinCount = 0, goldSpinCount = 0;  // tickets
    int multiStep = FortuneWheelData::WOOD;                         // the wheel in use
    std::string lastSpinType = "free";

    static constexpr auto fields =
        record<&FortuneSavedData::lastSpinDate, &FortuneSavedData::lastFreeSpinDate,
               &FortuneSavedData::countOfPlayedLevels, &FortuneSavedData::adsViewedCount,
               &FortuneSavedData::isTutorialShowed, &FortuneSavedData::canShowNewSign,
               &FortuneSavedData::freeSpinCount, &FortuneSavedData::silverSpinCount,
               &FortuneSavedData::goldSpinCount, &FortuneSavedData::multiStep,
               &FortuneSavedData::lastSpinType>();

    int& ticketsFor(int wheel) {
        return wheel == FortuneWheelData::GOLD     ? goldSpinCount
               : wheel == FortuneWheelData::SILVER ? silverSpinCount
                                                   : freeSpinCount;
    }
    int ticketsFor(int wheel) const { return const_cast<FortuneSavedData*>(this)->ticketsFor(wheel); }

    int advertsOn(Date day) const;
    /// A moment that lies ahead was noted by a clock that went wrong. It counts as now.
    void correct(Date now);
};

/// How a spin is paid.
enum class SpinPayment { TUTORIAL, DAILY, TICKET, ADVERT };

/// What the player can do at the wheel: a function of what is saved, of the configuration, and of the time on
/// the device.
struct FortuneRules {
    const FortuneWheelData& config;
    FortuneSavedData saved;
    Date now;

    /// There is one each calendar day.
    bool hasDailySpin() const;
    /// Until the next spin for an advert.
    Span getTimeForNewSpin() const;
    bool isAdAllowedByAttempts() const;
    bool isCanSpinByAds() const { return isAdAllowedByAttempts() && getTimeForNewSpin() <= 0ms; }
    /// As the buttons show it. Of wood, one for an advert counts when there is no other.
    int spinCount(int wheel) const;
    /// Without an advert.
    bool hasFreeSpin(int wheel) const;
    bool hasFreeSpin() const;

    /// What the dialog offers on the wheel in use.
    enum State { TUTORIAL, CAN_SPIN, TIMER, VIEW_LIMIT_REACHED, CAN_WATCH_AD };
    State state(int maxDoneLevel) const;
    bool canShowTutorial(int maxDoneLevel) const;
    /// How a spin of that wheel would be paid now.
    SpinPayment payment(int maxDoneLevel) const;

    /// The wheel to begin with: the one in use, or another that can be turned.
    int firstWheel() const;
    /// After a prize that was no ticket, and after the ticket for the spin has gone.
    int nextWheel() const;
};

}  // namespace game
