#pragma once
#include <cmath>

#include "core/Record.h"
#include "core/Time.h"
#include "game/app/Framework.h"

namespace game {

/// A sale as the studio has configured it: with a story in pictures, or a short one.
struct StorySaleEventData {
    std::string name;  // of its bundle
    int availableFromLevel = 0;
    int iteration = 0;  // another one begins with nothing bought
    Date startTime{NAN}, endTime{NAN};
    double duration = -1;  // hours, from the moment in which the player meets it; below 0 it has no say
    std::string iconName;
    Value iconData;
    std::string title, descrBottom, buttonFree;  // keys of texts
    Value decorTopData, decorSideData;           // only a sale with pictures has both
    std::vector<Value> localization;             // by the number of the language
    int minIos = 0, minAndroid = 0;
    std::vector<int> notAllowedVersionsIos, notAllowedVersionsAndroid;

    static constexpr auto fields =
        record<&StorySaleEventData::name, &StorySaleEventData::availableFromLevel,
               &StorySaleEventData::iteration, &StorySaleEventData::startTime, &StorySaleEventData::endTime,
               &StorySaleEventData::duration, &StorySaleEventData::iconName, &StorySaleEventData::iconData,
               &StorySaleEventData::title, &StorySaleEventData::descrBottom, &StorySaleEventData::buttonFree,
               &StorySaleEventData::decorTopData, &StorySaleEventData::decorSideData,
               &StorySaleEventData::localization, &StorySaleEventData::minIos,
               &StorySaleEventData::minAndroid, &StorySaleEventData::notAllowedVersionsIos,
               &StorySaleEventData::notAllowedVersionsAndroid>();

    /// Throws when anything is missing or makes no sense.
    static StorySaleEventData read(const Value& config);

    bool isConfigWithImage() const { return !decorTopData.isNone() && !decorSideData.isNone(); }
    bool isOpenAt(Date now) const { return startTime < now && now < endTime; }
    /// The same for a player who has met it then; below 0 he hasn't.
    StorySaleEventData forPlayer(double metAt) const;
    std::string getText(std::string_view id) const;
};

}  // namespace game
