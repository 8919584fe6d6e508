#pragma once
#include "game/events/competition/race/Standings.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// Somebody's avatar in the race's table, in its ring, around 0 0. The photo of a social network is fetched,
/// and comes in its place; each once in a run of the game.
class PlayerIcon : public QuickView {
public:
    /// The table's own pictures.
    PlayerIcon(CompetitionPlayerData player, const Atlas* atlas, const LibraryFrondel* library);

private:
    void build() override;
    void drawAvatar();
    void drawMedal();
    Node* createAvatar() const;
    void findPhoto();
    void loadPhoto(const std::string& socialId);

    CompetitionPlayerData _player;
    Ref<Group> _face;
};

}  // namespace game
