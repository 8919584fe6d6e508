#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Tells a player who has never paid that any purchase ends the adverts.
class NoAdsPanel : public QuickView {
public:
    void animateIn();
    void animateOut();

private:
    void build() override;
    void addLine(std::string_view text, double size, double y, int maxWidth);
    void slideTo(double y);
};

}  // namespace game
