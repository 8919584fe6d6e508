#pragma once
#include <map>

#include "game/kit/views/QuickView.h"

namespace game {

class LevelPackButton;

/// The levels that can be seen. The strip is cut into parts of 22, of which three exist at the most: the
/// map of the last level opens as fast as that of the first.
class PartsController : public QuickView {
public:
    /// Builds the parts that the screen shows from here, and frees the others.
    void update(double scrollX);
    /// Builds the same ones again, as the player's progress is now.
    void reDraw();

    std::vector<int> viewIndexes() const;
    /// Nothing when it is far from the screen.
    LevelPackButton* getLevelButtonByNumber(int level) const;

private:
    struct OneLevelsPart {
        Ref<Group> group;
        std::vector<Ref<LevelPackButton>> buttons;
    };

    OneLevelsPart createPart(int partIndex);

    std::map<int, OneLevelsPart> _parts;
};

}  // namespace game
