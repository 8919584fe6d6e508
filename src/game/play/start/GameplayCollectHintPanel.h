#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Comes down for a few seconds at a level's start, with a badge for each event that the level counts for.
/// It ends by itself.
class GameplayCollectHintPanel : public QuickView {
public:
    explicit GameplayCollectHintPanel(std::vector<Ref<Node>> badges) : _badges(std::move(badges)) {}

protected:
    void build() override;

private:
    void animate();

    std::vector<Ref<Node>> _badges;
};

}  // namespace game
