#pragma once
#include "game/cloud/progress/IPlayerProgress.h"

namespace game {

/// Stars and scores as the server keeps them today: one record for all levels of a player.
class PlayerProgressController : public IPlayerProgress {
public:
    void getProgress(Callback<std::optional<Stored>> done) override;
    /// Writes over the current player's record, or makes it.
    void setLevelsProgress(const Stored& progress, Callback<bool /*isStored*/> done);
    void getProgressByLevelForPlayers(int levelIndex, const std::vector<std::string>& playerIds,
                                      Callback<> loaded) override;

private:
    void removeRecordsOf(const std::string& playerId) override;
};

}  // namespace game
