#pragma once
#include "game/app/Singleton.h"
#include "platform/Reports.h"

namespace game {

/// Links that open the game at a certain place: "winterglow://event?decor". They can only name
/// a screen of a fixed table.
class DeepLinkManager : public Singleton {
public:
    static DeepLinkManager* getInstance() { return singleton<DeepLinkManager>(); }

    /// From now on links are read, also the one that has started the game.
    void init();
    /// Links of campaigns name no place themselves: the attribution service tells it.
    void appsFlyerAttributionHandler(const platform::Telemetry::Answer& response);

    /// The screen of the event that the game was opened for, or "".
    std::string_view extractEventScreenName() const;

private:
    void onLink(const std::string& link);

    std::string _featureType, _featureName;  // of the last link
};

}  // namespace game
