#pragma once
#include "game/kit/views/QuickView.h"
#include "game/wallet/BoosterKind.h"

namespace game {

class BonusButton;

/// A booster's round button, with how many there are, or a plus for none. Its middle is its place.
class BonusIcon : public QuickView {
public:
    BonusIcon(const BoosterKind& booster, bool isAvailable) : kind(booster), _isAvailable(isAvailable) {}

    const BoosterKind& kind;
    /// Never of a locked one.
    EventSender<> touched{this};

    /// Without a count there is no badge at all.
    void showCount(std::optional<int> count);
    /// Its booster hops: it is in the hand, or would like to be.
    void setAnimated(bool isAnimated);

protected:
    void build() override;

private:
    void drawCount(int count);
    void drawPlus();

    bool _isAvailable;
    Ref<BonusButton> _button;
    Ref<Group> _badge;
};

}  // namespace game
