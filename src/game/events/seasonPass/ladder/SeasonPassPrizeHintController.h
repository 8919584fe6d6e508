#pragma once
#include "game/events/seasonPass/season/LadderState.h"
#include "game/kit/views/Controller.h"

namespace game {

class ExpeditionPrizePopup;
class SeasonPassMainDialog;

/// The bubble that tells what a prize is, or how it is got. There is one at a time, and any touch ends it.
class SeasonPassPrizeHintController : public Controller {
public:
    explicit SeasonPassPrizeHintController(SeasonPassMainDialog* ladder) : _ladder(ladder) {}

    // Above a point of the screen.

    void explain(SeasonPassPrize prize, PrizeState state, const std::vector<GiftData>& gifts, Point place);
    void show(std::string_view text, Point place);
    /// It ends when it has faded.
    void hide();

private:
    void build() override;
    void show(ExpeditionPrizePopup* hint, Point place);

    SeasonPassMainDialog* _ladder;  // over which it lies
    Ref<ExpeditionPrizePopup> _hint;
};

}  // namespace game
