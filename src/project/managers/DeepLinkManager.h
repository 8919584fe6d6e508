#pragma once
#include "project/screen/ScreenNames.h"
#include "teskFramework/Framework.h"

namespace game {

/// Links that open the game at a certain place.
class DeepLinkManager : public Object {
public:
    static DeepLinkManager* getInstance() { return singleton<DeepLinkManager>(); }
    void init() {}

    /// The screen of the event that the game was opened for, or "".
    std::string_view extractEventScreenName() const {
        return featureType == "event" ? ScreenNames::ofFeature(featureName) : "";
    }

    std::string featureType, featureName;  // of the last link
};

}  // namespace game
