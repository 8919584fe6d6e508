#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many candies the player has. It may begin with an earlier count, for one that is still on its way.
class CandiesCounter : public QuickView {
public:
    static constexpr Point CANDY_MIDDLE{40, 54};

    explicit CandiesCounter(int shownCount) : _firstCount(shownCount) {}
    void showSavedCount();

protected:
    void build() override;

private:
    int _firstCount;
    Ref<SmartTextField> _count;
};

}  // namespace game
