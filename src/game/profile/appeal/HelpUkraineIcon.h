#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The appeal on the map. A tap opens its page.
class HelpUkraineIcon : public QuickView {
public:
    static constexpr double SIDE = 240;

protected:
    void build() override;

private:
    void updateIconTexts();
    void onTap();

    Ref<Group> _texts;
};

}  // namespace game
