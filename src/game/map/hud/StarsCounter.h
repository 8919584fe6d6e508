#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many stars the player has won, of all that there are.
class StarsCounter : public QuickView {
protected:
    void build() override;

private:
    void showCount();

    Ref<SmartTextField> _text;
};

}  // namespace game
