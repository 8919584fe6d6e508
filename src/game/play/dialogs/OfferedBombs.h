#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Hangs under the button that goes on, where a look has a plate for it: the moves, and the bombs that come
/// with them from the second offer on.
class OfferedBombs : public QuickView {
public:
    static constexpr Point BELOW_BUTTON{0, 110};

    explicit OfferedBombs(int offer) : _offer(offer) {}

    Node* movesIcon() const { return _movesIcon; }

protected:
    void build() override;

private:
    void addBomb(PictureName picture, int count);

    int _offer;
    Ref<Group> _row;
    Ref<Node> _movesIcon;
};

}  // namespace game
