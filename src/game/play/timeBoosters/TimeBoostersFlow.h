#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// The way of the boosters into the running level: the player chooses them, and later they are put on the
/// board. Neither step answers in a level that is lost before it.
class TimeBoostersFlow : public Controller {
public:
    /// Shows the choice, if the player has one, as soon as the board stands still and has a free piece.
    void offer(const Callback<>& done);
    /// One effect after the other, each on a board that stands still.
    void place(const Callback<>& done);
    /// The level can't be paused meanwhile.
    bool isPlacing() const { return _backKey; }

private:
    Clock* defaultClock() const override { return levelClock(); }
    template <typename Call>
    void whenBoardIsStill(Call call);

    Ref<OwnedHold> _backKey;
};

}  // namespace game
