#pragma once
#include "game/cloud/progress/IPlayerProgress.h"

namespace game {

/// Stars and scores as older versions kept them: a record for each level. The game only carries them over.
class OldPlayerProgressController : public IPlayerProgress {
public:
    void getProgress(Callback<std::optional<Stored>> done) override;
    void getProgressByLevelForPlayers(int levelIndex, const std::vector<std::string>& playerIds,
                                      Callback<> loaded) override;

    /// For developers who want a player of those days. Without an id it makes a new record.
    static Value createBatchRequestForLevelData(std::string_view itemId, int num, int score, int stars);

private:
    void removeRecordsOf(const std::string& playerId) override;
};

}  // namespace game
