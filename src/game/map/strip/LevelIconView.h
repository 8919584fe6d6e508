#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The face of a level on the map, around 0 0: its state, its number, its stars, and the candy that waits
/// there. It shows the progress of the moment at which it was made.
class LevelIconView : public QuickView {
public:
    enum State { LOCKED, LOCKED_HARD, DONE, NEXT, NEXT_HARD };
    /// A locked level is never LOCKED_HARD by itself: the strip warns of one only.
    static State stateOf(int level);

    LevelIconView(int level, State state) : _level(level), _state(state) {}

    State state() const { return _state; }
    void createOpenLevelEffect();

protected:
    void build() override;

private:
    void createGlow();
    void pulse(Node* glow);
    void createCandy();
    void createStars();
    void createNumber();
    void addTouchArea(PictureName picture, Rectangle area);

    int _level;
    State _state;
};

}  // namespace game
