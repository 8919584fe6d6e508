#pragma once
#include "game/play/giver/BonusAnimator.h"

namespace game {

/// The currency that a level has paid: it opens in the middle of the screen, and flies to its counter.
class BuildBonusAnimator : public BonusAnimator {
public:
    explicit BuildBonusAnimator(Point counter) : _counter(counter) {}

    EventSender<int> landed{this};

    /// Currency swings out to the right.
    static Path pathOf(Point start, Point end);

protected:
    Node* createIcon(std::string_view bonusName) override;
    OpeningBonus* createOpeningBonus(const GiftData& gift) override;
    Group* particleParent() override;
    double getDelay(int index) const override { return 0.8 + 0.15 * index; }
    Point getEndPoint(std::string_view /*bonusName*/) const override { return _counter; }
    Path getPath(std::string_view /*bonusName*/, Point start, Point end) const override {
        return pathOf(start, end);
    }
    void addBonus(const GiftData& share) override { landed.dispatch(share.count); }

private:
    Point _counter;
};

}  // namespace game
