#pragma once
#include "game/board/BoardElement.h"

namespace game {

/// While it lasts the player only watches, so the board runs faster and faster. After a tap anywhere
/// it races.
class Haste : public BoardElement {
public:
    explicit Haste(Callback<> onSkipped) : _onSkipped(std::move(onSkipped)) {}

    /// Something is worth seeing, unless the player has tapped: back to the usual pace, and first so many
    /// seconds at leisure.
    void startAnew(double leisure = 0);
    void destroy() override;

private:
    void build() override;
    Clock* defaultClock() const override { return globalClock(); }

    void createHint();
    void skip();

    Callback<> _onSkipped;
    Ref<Node> _hint;
    bool _isSkipping = false;
};

}  // namespace game
