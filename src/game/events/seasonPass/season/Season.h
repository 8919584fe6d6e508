#pragma once
#include <optional>

#include "game/events/seasonPass/season/SeasonPassConfig.h"

namespace game {

/// A step that the player has reached.
struct SeasonPassUserProgressSegment {
    int index = 0;
    bool freePrizeCollected = false, paidPrizeCollected = false;

    static constexpr auto fields =
        record<&SeasonPassUserProgressSegment::index, &SeasonPassUserProgressSegment::freePrizeCollected,
               &SeasonPassUserProgressSegment::paidPrizeCollected>();
};

/// What of his progress the player has seen. It decides what moves when the ladder opens, and nothing else.
struct SeasonPassShownProgress {
    static constexpr int NONE = -1;

    int pointsBeforeUpdate = NONE;                // on the bar, before the last coins came
    int lastUpdatedSegment = NONE;                // to which the ladder was scrolled
    std::vector<int> pendingSegmentsUpdate = {};  // reached, but not opened before his eyes
    int pendingUpdatePoints = 0;                  // of the bank. After a restart it just shows them

    static constexpr auto fields =
        record<&SeasonPassShownProgress::pointsBeforeUpdate, &SeasonPassShownProgress::lastUpdatedSegment,
               &SeasonPassShownProgress::pendingSegmentsUpdate>();
};

/// How far the player has come in a season.
struct SeasonPassUserProgressData : SeasonPassShownProgress {
    std::string typeId = {};
    int iteration = 0;
    int collectedPoints = 0;                                            // towards the next step
    std::vector<SeasonPassUserProgressSegment> completedSegments = {};  // the first one may come late
    int bonusBankPoints = 0, bonusBankPaid = 0;                         // ever put in; of these, paid out
    bool bonusBankCollected = false;  // at the season's end: it takes no more
    bool paidPrizesUnlocked = false;
    bool welcomeShown = false;  // until then no coin counts
    bool mainShownAfterSegmentWin = false, mainShownAfterBonusBankUpdate = false;
    bool prizedPurchaseShown = false;
    bool timerCompletedShown = false;  // its farewell was said, here or on another device
    bool wasPassUsed = false;  // its golden pass was bought too soon, and has opened an earlier season, too
    int lastTutorialStep = 0;

    static constexpr auto fields =
        SeasonPassShownProgress::fields +
        record<&SeasonPassUserProgressData::typeId, &SeasonPassUserProgressData::iteration,
               &SeasonPassUserProgressData::collectedPoints, &SeasonPassUserProgressData::completedSegments,
               &SeasonPassUserProgressData::bonusBankPoints, &SeasonPassUserProgressData::bonusBankPaid,
               &SeasonPassUserProgressData::bonusBankCollected,
               &SeasonPassUserProgressData::paidPrizesUnlocked, &SeasonPassUserProgressData::welcomeShown,
               &SeasonPassUserProgressData::mainShownAfterSegmentWin,
               &SeasonPassUserProgressData::mainShownAfterBonusBankUpdate,
               &SeasonPassUserProgressData::prizedPurchaseShown,
               &SeasonPassUserProgressData::timerCompletedShown, &SeasonPassUserProgressData::wasPassUsed,
               &SeasonPassUserProgressData::lastTutorialStep>();
};

/// A prize of the ladder.
struct SeasonPassPrize {
    int segment;
    bool isFree;

    bool operator==(const SeasonPassPrize&) const = default;
};

/// One season, with all its rules: what the player has, on which ladder, and with which bank. It knows
/// neither the time nor any picture.
struct Season {
    SeasonPassUserProgressData progress = {};
    SeasonPassSegmentsData table = {};
    SeasonPassBonusBankConfig bank = {};

    static constexpr auto fields = record<&Season::progress, &Season::table, &Season::bank>();

    // The ladder. Its steps are reached in their order; a free first one, when the ladder is first opened.

    int lastCompletedSegment() const;  // the highest; 0 also for none
    const SeasonPassUserProgressSegment* reached(int segment) const;
    bool areAllSegmentsCompleted() const;
    /// What completes no step any more goes to the bank. Gives what nobody takes.
    int addPoints(int points);
    void completeFirstSegment();
    /// The same player has come so far in this season on another device. Who is further counts, and what was
    /// taken or paid for anywhere is.
    void join(const SeasonPassUserProgressData& elsewhere);

    // The bank.

    bool hasBank() const;
    /// It is empty again when a wrong clock had ended the season.
    int pointsInBank() const { return progress.bonusBankPoints - progress.bonusBankPaid; }
    bool isBankFull() const { return diamondsOf(pointsInBank()) >= bank.maxCapacity; }
    int diamondsOf(int points) const { return bank.exchangeRate > 0 ? points / bank.exchangeRate : 0; }
    int diamondsInBank() const { return std::min(diamondsOf(pointsInBank()), bank.maxCapacity); }
    /// Whether a win could bring anything.
    bool takesPoints() const;

    // What is owed. Each of it is given once: who collects must grant it in the same save.

    bool isOwed(SeasonPassPrize prize) const;
    std::vector<SeasonPassPrize> owedPrizes() const;  // in the order in which they were won
    /// All that the ladder has, for those who have paid.
    bool isEverythingCollected() const;
    /// False when it isn't owed.
    bool collect(SeasonPassPrize prize);
    /// At the season's end. Gives the diamonds, or nothing when there isn't a coin in it for the player.
    std::optional<int> collectBank();
    /// A prize, or a diamond in the bank.
    bool owesAnything() const;

    /// Another ladder in the place of this one. What was reached keeps the prizes that it had, and a bank
    /// with something in it its terms.
    void change(SeasonPassSegmentsData newTable);
    void change(const SeasonPassBonusBankConfig& newBank);
    /// Steps of a damaged save: nobody would ever get past them. Without a ladder nobody can tell.
    void forgetUnknownSteps();

private:
    void complete(int segment);
    bool fillBank(int points);
    void emptyBank(int paid);
};

/// What the map does by itself.
enum class SeasonPassMapStep { NONE, SETTLE_LAST, WELCOME, LADDER, SEASON_OVER };
SeasonPassMapStep nextMapStep(const Season& season, bool isOver, bool isLastDue);

/// Whether the pass stands on the map.
bool isIconDue(const Season& season, bool isOver);

}  // namespace game
