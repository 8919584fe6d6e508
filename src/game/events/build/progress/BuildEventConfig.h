#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/LongPast.h"

namespace game {

/// One build event, as the studio publishes it: which one it is, when it runs, and what its levels pay.
struct BuildEventConfig {
    static constexpr std::string_view DECOR = "decor", CARD = "card";

    bool enabled = false;
    int iosMinVersion = 0, androidMinVersion = 0;
    std::vector<int> notAllowedVersionsIos = {}, notAllowedVersionsAndroid = {};
    std::string name = {};  // of its bundle, its files and its texts
    std::string eventClass{DECOR};
    int typeId = 0;        // its variant, from 1 to 6
    bool rewrite = false;  // it takes the place of what the player has of it
    int availableFromLevel = 0;
    double attemptsRestore = 0;  // hours until a life comes back
    std::string levelPack = {};
    Date startTime = LONG_PAST, endTime = LONG_PAST;
    double minDuration = 0;  // hours that everybody gets who begins in time
    int startCurrency = 0;   // for each level of the cards, before any bomb
    bool extensionEnabled = false;
    int gameplayElementId = 0;             // the colour that is the currency at the fair
    std::string gameplayElementName = {};  // its picture, if not that of the event's settings
    bool resetSave = false;                // who has finished it may begin again

    static constexpr auto fields =
        core::record<&BuildEventConfig::enabled, core::Named<"minIos", &BuildEventConfig::iosMinVersion>,
                     core::Named<"minAndroid", &BuildEventConfig::androidMinVersion>,
                     &BuildEventConfig::notAllowedVersionsIos, &BuildEventConfig::notAllowedVersionsAndroid,
                     &BuildEventConfig::name, &BuildEventConfig::eventClass, &BuildEventConfig::typeId,
                     &BuildEventConfig::rewrite, &BuildEventConfig::availableFromLevel,
                     &BuildEventConfig::attemptsRestore, &BuildEventConfig::levelPack,
                     &BuildEventConfig::startTime, &BuildEventConfig::endTime, &BuildEventConfig::minDuration,
                     &BuildEventConfig::startCurrency, &BuildEventConfig::extensionEnabled,
                     &BuildEventConfig::gameplayElementId, &BuildEventConfig::gameplayElementName,
                     &BuildEventConfig::resetSave>();

    /// Nothing when it is meant for another version. Throws when it can't be played.
    static std::optional<BuildEventConfig> read(const Value& config);

    /// A house of cards, one for each purchase; otherwise a fair, whose things light up step by step.
    bool isCard() const { return eventClass == CARD; }
    int totalLevels() const { return isCard() ? 41 : 65; }
};

}  // namespace game
