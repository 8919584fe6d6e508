#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The music box bounces over the board, and its bombs land one after the other. No touch counts meanwhile.
class StreakEffect : public QuickView {
public:
    StreakEffect(double delay, Callback<> done) : _delay(delay), _done(std::move(done)) {}

private:
    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

    void showBadge();
    void bounce(size_t pose);
    void placeNextBomb();

    double _delay;
    Callback<> _done;
    Ref<Group> _startImage;
    size_t _placedBoosters = 0;
};

}  // namespace game
