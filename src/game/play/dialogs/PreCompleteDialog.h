#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The goals are met: a cheer and confetti over the darkened board. Then it lets the board go on to its end.
class PreCompleteDialog : public QuickView {
    void build() override;
    void createBlackBack();
    void createGreeting();
    void tweenOut();
    void handOver();

    Ref<Node> _blackBack, _greeting;
};

}  // namespace game
