#pragma once
#include "game/kit/device/IAndroidBackButtonCaller.h"
#include "game/kit/views/QuickView.h"
#include "game/levels/lessons/TipData.h"

namespace game {

class TipWithText;

/// One step of a lesson on the screen. For its delay nothing can be touched; then all darkens but what the
/// step is about, and the hero speaks.
class TipView : public QuickView, public IAndroidBackButtonCaller {
public:
    /// What is lit besides cells: the button of a booster or goals first, then figures on the board.
    TipView(const TipData& step, std::vector<Ref<Node>> litObjects)
        : _step(step), _litObjects(std::move(litObjects)) {}

    bool isShown() const { return !_blocker; }
    bool isReceivingBackButton() const override { return false; }

    EventSender<> continued{this}, skipped{this};

protected:
    void build() override;
    Clock* defaultClock() const override { return levelClock(); }

private:
    void show();
    void createShadow();
    void createHero();
    double bubbleTop() const;
    double litGoalsBottom() const;
    void pressBooster(Node* button);
    void createBigButton();
    void createSkipButton();
    void slideIn(Node* button, double way, double delay);

    const TipData& _step;
    std::vector<Ref<Node>> _litObjects;
    Ref<Node> _blocker;
};

}  // namespace game
