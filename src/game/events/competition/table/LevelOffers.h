#pragma once
#include <optional>

#include "game/calendar/OwnLevels.h"
#include "game/kit/views/Controller.h"
#include "game/levels/files/LevelAnswer.h"

namespace game {

/// A way to win points.
struct CompetitionLevelActionData {
    int levelNum = -1, multiplier = 0;
    const OwnLevels* event = nullptr;  // whose level it is; nothing for the campaign's

    void play() const;
};

/// Finds where the player can win points now: the next level, and an event's; or else an old level, the best
/// of those below three stars first. What is lost again and again isn't offered.
class LevelOffers : public Controller {
public:
    using Offers = std::vector<CompetitionLevelActionData>;

    /// The one worth most comes last. None when there is nothing, or a level can't be read.
    void find(Callback<Offers> done);

private:
    void onNextLevel(const LevelAnswer& answer);
    static std::optional<CompetitionLevelActionData> offerOfEvents();
    void listOldLevels();
    void tryNext();
    void onOldLevel(const LevelAnswer& answer);
    void load(int level, Callback<LevelAnswer> answer);

    Callback<Offers> _done;
    std::vector<int> _candidates;
    size_t _tried = 0;
};

}  // namespace game
