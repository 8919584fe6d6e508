#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Before a level: its candy pops up around 0 0, and explains itself when it is touched.
class CandyMark : public QuickView {
    void build() override;
    void appear();
    void onTouched();
    void showTip();

    Ref<Movie> _candy;
    Ref<Group> _tip;
};

}  // namespace game
