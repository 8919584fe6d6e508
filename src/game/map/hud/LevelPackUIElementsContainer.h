#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class DiamondsCounterController;
class Dialog;
class IconColumn;
class LevelPackBottomRightIconsController;

/// A dialog with this among its bases darkens the diamond counter too, which lies above all others.
struct CoversDiamondsCounter {
    virtual ~CoversDiamondsCounter() = default;
};

/// What stands still over the map: the counters, the two columns of icons, and the row of buttons below.
class LevelPackUIElementsContainer : public QuickView {
public:
    void updateIcons();
    /// When the banner has gone.
    void updateButtonPosition();

    void dialogAdded(Dialog* dialog);
    void dialogRemoved(Dialog* dialog);

    IconColumn* leftIcons() const { return _left; }
    IconColumn* rightIcons() const { return _right; }

protected:
    void build() override;

private:
    void createCounters();
    void createButtons();
    void openSettings();

    Ref<DiamondsCounterController> _diamonds;
    Ref<IconColumn> _left, _right;
    Ref<LevelPackBottomRightIconsController> _corner;
    Ref<Node> _stars, _settingsButton, _reviewerButton;
};

}  // namespace game
