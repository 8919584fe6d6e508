#pragma once
#include "game/events/competition/CompetitionFactoryComponents.h"

namespace game {

/// Not built yet: how the player stands in the race. `AvatarsManager::runningRace` is told which it is.
struct CompetitionProgressData {
    int currentIterationId = 0;
};

/// Not built yet: the race against other players.
class CompetitionManager : public Object {
public:
    static CompetitionManager* getInstance() { return singleton<CompetitionManager>(); }

    bool isEventAvailableAndAtlasReady() const { return false; }
    bool isOfflineConfigAndEventExist() const { return false; }
    bool isAvailableForCompetition(int /*levelNum*/) const { return false; }
    bool isAvailableAndConfigReady = false;

    std::optional<CompetitionProgressData> progressData;
    std::string eventType;  // "Slime" or "Husky"
    int getMultiplier(int /*levelNum*/) const { return 0; }
    void setCurrentLeague(int /*league*/) {}
    void addGrabbedResource(int /*count*/, bool /*logToAttribution*/) {}
    void registerPlayedLevel(int /*levelNum*/, int /*gameMode*/, bool /*won*/) {}

    Ref<CompetitionFactoryComponents> competitionFactoryComponents = make<CompetitionFactoryComponents>();
};

}  // namespace game
