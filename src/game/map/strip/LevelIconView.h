#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The face of a level on the map, around 0 0: its state, its number, its stars, and the candy that waits
/// there. It shows the progress of the moment at which it was made.
class LevelIconView : public QuickView {
public:
    enum State { LOCKED, LOCKED_HARD, DONE, NEXT, NEXT_HARD };

    explicit LevelIconView(int level) : _level(level), _state(stateOf(level)) {}

    State state() const { return _state; }
    /// Until the effect opens it before the player's eyes.
    void lookLocked();
    void createOpenLevelEffect();

protected:
    void build() override;

private:
    static State stateOf(int level);
    void createGlow();
    void pulse(Node* glow);
    void createCandy();
    void createStars();
    void createNumber();
    void addTouchArea(PictureName picture, Rectangle area);

    int _level;
    State _state;
    Ref<Node> _lock;
};

}  // namespace game
