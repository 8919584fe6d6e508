#pragma once
#include <functional>

#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/Lift.h"
#include "game/kit/views/QuickView.h"

namespace game {

class SeasonPassMainDialog;

/// The lesson of a player's first ladder: take the first prize, watch the bar, and see what the golden pass
/// would bring. The dark ground keeps all touches but those for the thing that it is about.
class SeasonPassTutorial : public QuickView {
public:
    /// What it points at. Rows are built anew, so it asks each time.
    struct Things {
        std::function<Node*()> freePrize, bar, paidPrize;
    };
    SeasonPassTutorial(SeasonPassMainDialog* ladder, Things things)
        : _ladder(ladder), _things(std::move(things)) {}

    /// With the step at which the player is: at first, and when he has taken his prize.
    void goOn();
    /// While that is shown.
    void rest();
    EventSender<> completed{this};

private:
    enum Step { TAKE_PRIZE, WATCH_BAR, SEE_PAID_PRIZE, DONE };

    void build() override;
    void takePrize();
    void watchBar();
    void seePaidPrize();
    void finish(Step step);

    /// In the light, with words below the hand, or above the thing where the display ends.
    void show(Node* thing, std::string_view text);
    void point(MovieName name, Point place, bool isMirrored = false);

    SeasonPassMainDialog* _ladder;  // over which it lies
    const Things _things;
    Ref<Group> _stage, _hints;
    Ref<Lift> _lift;
    Ref<SmartTextField> _words;
};

}  // namespace game
