#pragma once
#include "game/events/seasonPass/ladder/SeasonPassProgressBar.h"

namespace game {

class SeasonPassMainDialog;

/// What stands above the rows: the season's name, the way to the next step, and the golden pass, to be bought
/// or as a badge.
class SeasonPassMainDialogHeader : public QuickView {
public:
    static constexpr double HEIGHT = 1074;

    explicit SeasonPassMainDialogHeader(SeasonPassMainDialog* ladder) : _ladder(ladder) {}

    SeasonPassProgressBar* bar() const { return _bar; }
    /// The golden pass was bought, perhaps on another device.
    void updateActivatedState();

private:
    void build() override;
    void drawBadge();
    void drawBuyButton();

    SeasonPassMainDialog* _ladder;  // on which it lies
    Ref<SeasonPassProgressBar> _bar;
    Ref<Group> _pass;
};

}  // namespace game
