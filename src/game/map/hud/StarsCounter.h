#pragma once
#include "game/app/Config.h"
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many of all stars the player has.
class StarsCounter : public QuickView {
public:
    static constexpr int TOTAL_STAR_COUNT = 3 * Config::LEVEL_COUNT;

protected:
    void build() override;

private:
    void showCount();

    Ref<SmartTextField> _text;
};

}  // namespace game
