#pragma once
#include "engine/ui/List.h"
#include "game/events/seasonPass/ladder/LadderRows.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The rows of the ladder, which scroll behind its header.
class SeasonPassMainDialogScroller : public QuickView {
public:
    /// From its upper edge down to that of the screen.
    SeasonPassMainDialogScroller(SeasonPassMainDialog* ladder, double height)
        : _ladder(ladder), _height(height) {}

    /// The ladder has other steps, or other prizes.
    void fill();
    /// Only the rows that have changed are built anew.
    void update();
    /// To where the player is.
    void scrollToPlace(double seconds);
    EventSender<>& scrollStarted() { return _list->scrollStarted; }
    void setTouchable(bool isTouchable) { _list->setTouchable(isTouchable); }

    PrizeState stateOf(SeasonPassPrize prize) const { return rowOf(prize.segment)->state.of(prize); }
    /// Nothing while it is far from the screen.
    SeasonPassSegmentRow* viewOf(int segment) const;
    SeasonPassBonusBankRow* viewOfBank() const;

    /// As if the golden pass weren't paid for yet: they spring open soon.
    bool areLocksShown = false;

private:
    void build() override;
    void createList();
    void createLabels();
    LadderRow* rowOf(int segment) const;

    SeasonPassMainDialog* _ladder;  // on which it lies
    const double _height;
    Ref<List> _list;
    Ref<LadderRow> _bank, _foot;
};

}  // namespace game
