#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class ExtendedScrollContainer;
class PartsController;

/// The strip of levels, which a finger moves to and fro.
class ScrollElement : public QuickView {
public:
    /// The scroll position that shows who has done so many levels.
    static double positionOf(int levelsDone);

    explicit ScrollElement(double scrollX) : _startX(scrollX) {}

    double scrollX() const;
    void stopScrolling();
    PartsController* partsController() const { return _parts; }
    /// What is put there lies above the levels, and moves with them.
    Group* scroller() const;

    /// On a frame after it was made: it stands, and has its levels.
    EventSender<> onUpdateFirstTime{this};

protected:
    void build() override;

private:
    double _startX;
    Ref<ExtendedScrollContainer> _area;
    Ref<PartsController> _parts;
};

}  // namespace game
