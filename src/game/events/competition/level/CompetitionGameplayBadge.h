#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class RaceItems;
class SmartTextField;

/// The points that a level has brought so far. It comes in from the right when there are more, counts them,
/// and goes when the turn is over.
class CompetitionGameplayBadge : public QuickView {
public:
    explicit CompetitionGameplayBadge(RaceItems* items) : _items(items) {}

    /// To the middle of the screen, where it is admired until a tap, or for a while; then it is gone.
    void flyOut(const Callback<>& done);

private:
    void build() override;
    void draw();
    void onChanged();
    void onTurnFinished();
    void slideIn();
    void slideOut();
    void countOn();
    void flyAway(const Callback<>& done);
    void slide(double x, double delay, Callback<> done);

    Ref<RaceItems> _items;
    Ref<Group> _count;  // which jumps, while its number keeps its width
    Ref<SmartTextField> _number;
    Ref<Node> _shadow, _tap;  // under the admired one, and over it
    int _shown = 0;
    enum { HIDDEN, COMING, STANDING, COUNTING, LEAVING } _state = HIDDEN;
    bool _isNarrow = false;  // between the settings and a high board
    bool _isTurnOver = false;
};

}  // namespace game
