#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Tells at the beginning of a card level what its bombs pay. The boosters wait for its end.
class CardEventHint : public QuickView {
public:
    void destroy() override;

private:
    void build() override;
};

}  // namespace game
