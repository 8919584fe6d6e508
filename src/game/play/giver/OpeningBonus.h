#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// A bonus with its amount, in a circle of light: what the giver's particles come out of.
class OpeningBonus : public QuickView {
public:
    static constexpr double OPENING_TIME = 28.0 / 60, REMOVAL_TIME = 32.0 / 60;

    /// It does without an icon.
    OpeningBonus(GiftData gift, Node* icon) : _gift(std::move(gift)), _icon(icon) {}

    void startOpenAnimation();
    /// It ends when it has shrunk away.
    void startRemove();

protected:
    void build() override;
    /// Around 0 0.
    virtual Node* createBonusBack();

private:
    Group* createTextCounter();
    Group* createCounterBack(double width);

    GiftData _gift;
    Ref<Node> _icon, _circle;
    Ref<Group> _iconGroup;
};

}  // namespace game
