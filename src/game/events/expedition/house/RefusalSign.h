#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Points at a block that can't be reached yet, and says so. It goes by itself.
class RefusalSign : public QuickView {
public:
    explicit RefusalSign(Point onStage) : _point(onStage) {}

private:
    void build() override;

    Point _point;
};

}  // namespace game
