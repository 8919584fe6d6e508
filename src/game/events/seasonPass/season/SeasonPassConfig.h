#pragma once
#include <limits>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// What further star coins become when the ladder is done: diamonds, up to a number.
struct SeasonPassBonusBankConfig {
    bool enabled = false;
    int exchangeRate = 0;                   // coins for a diamond
    int maxCapacity = 0;                    // diamonds
    std::vector<std::string> typeIds = {};  // the looks that have a bank

    static constexpr auto fields =
        record<&SeasonPassBonusBankConfig::enabled, &SeasonPassBonusBankConfig::exchangeRate,
               &SeasonPassBonusBankConfig::maxCapacity, &SeasonPassBonusBankConfig::typeIds>();
};

/// The season, as the configuration service tells it.
struct SeasonPassFeatureConfig {
    static constexpr Date NEVER{std::numeric_limits<double>::quiet_NaN()};

    int enabled = 0, rewrite = 0;  // 1: yes. Without `rewrite` the copy on the device stays
    std::string typeId = {};       // its look
    Date startDate = NEVER, endDate = NEVER;
    int availableFromLevel = 0;  // that is done
    int iteration = 0;           // a higher one begins a new season

    // Seasons that follow each other by themselves, with turns of the looks
    bool autoConfig = false;
    Date baseDate = NEVER;
    int baseIteration = 0, duration = 0;  // days

    SeasonPassBonusBankConfig bonusBankConfig = {};
    std::vector<std::string> titleLocalizations = {};  // of the spring, by the numbers of languages
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos = {}, notAllowedVersionsAndroid = {};

    /// Puts in the dates, the number and the look of the period at that moment.
    void goTo(Date moment);
    /// The same from an earlier copy, as long as nobody knows the time.
    void stayIn(const SeasonPassFeatureConfig& period);

    static constexpr auto fields =
        record<&SeasonPassFeatureConfig::enabled, &SeasonPassFeatureConfig::rewrite,
               &SeasonPassFeatureConfig::typeId, &SeasonPassFeatureConfig::startDate,
               &SeasonPassFeatureConfig::endDate, &SeasonPassFeatureConfig::availableFromLevel,
               &SeasonPassFeatureConfig::iteration, &SeasonPassFeatureConfig::autoConfig,
               &SeasonPassFeatureConfig::baseDate, &SeasonPassFeatureConfig::baseIteration,
               &SeasonPassFeatureConfig::duration, &SeasonPassFeatureConfig::bonusBankConfig,
               &SeasonPassFeatureConfig::titleLocalizations, &SeasonPassFeatureConfig::minIos,
               &SeasonPassFeatureConfig::minAndroid, &SeasonPassFeatureConfig::notAllowedVersionsIos,
               &SeasonPassFeatureConfig::notAllowedVersionsAndroid>();
};

/// A step of the ladder, with a prize for everybody and one for those who have paid.
struct SeasonPassSegmentData {
    int id = 0;
    int points = 0;  // from the step before; the first one is free
    std::string freeGiftType = {}, paidGiftType = {};
    std::vector<GiftData> freeGiftsData = {}, paidGiftsData = {};

    const std::string& giftType(bool isFree) const { return isFree ? freeGiftType : paidGiftType; }
    const std::vector<GiftData>& gifts(bool isFree) const { return isFree ? freeGiftsData : paidGiftsData; }

    static constexpr auto fields =
        record<&SeasonPassSegmentData::id, &SeasonPassSegmentData::points,
               &SeasonPassSegmentData::freeGiftType, &SeasonPassSegmentData::freeGiftsData,
               &SeasonPassSegmentData::paidGiftType, &SeasonPassSegmentData::paidGiftsData>();
};

/// The ladder of one look.
struct SeasonPassSegmentsData {
    std::string typeId = {};
    int firstAttemptPoints = 0, secondAttemptPoints = 0, defaultAttemptPoints = 0;  // of a win
    std::vector<SeasonPassSegmentData> segments = {};  // the last one is the end, whatever its number is

    /// Nothing for a number that it doesn't have.
    const SeasonPassSegmentData* find(int id) const;
    int pointsAfter(int losses) const;
    /// What would let a player get stuck on it; "" for a good one.
    std::string fault() const;

    static constexpr auto fields =
        record<&SeasonPassSegmentsData::typeId, &SeasonPassSegmentsData::firstAttemptPoints,
               &SeasonPassSegmentsData::secondAttemptPoints, &SeasonPassSegmentsData::defaultAttemptPoints,
               &SeasonPassSegmentsData::segments>();
};

}  // namespace game
