#pragma once
#include "game/board/BoardElement.h"

namespace game {

class SmartTextField;

/// The tag on a container or a snowman that tells how much is left.
class ElementCounter : public BoardElement {
public:
    static constexpr double EXTRA_SCALE = 1.4;  // on phones

    /// Its lower right corner lies on that point of its parent, in the units of art.
    ElementCounter(int count, Point corner) : _count(count), _corner(corner) {}

    void update(int count, Animation animation = STILL);

protected:
    void build() override;

private:
    int _count;
    Point _corner;
    double _restingScale = 1;
    Ref<SmartTextField> _text;
    Weak<Tween> _pulse;
};

}  // namespace game
