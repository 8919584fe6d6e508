#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class AvatarSelectorButton;
class TouchButton;

/// The avatars that the player may choose, over the dimmed map. A tap tries one on and the tick keeps it; a
/// tap beside the panel, the back key, or whatever interrupts, brings the old one back.
class AvatarSelectionPanel : public QuickView {
public:
    /// Which of its corners lies on its place: it grows out of that.
    AvatarSelectionPanel(Align horizontal, Align vertical) : _horizontal(horizontal), _vertical(vertical) {}

    /// Ends it at once.
    void silentlyCancel();
    void destroy() override;

protected:
    void build() override;

private:
    void createShade();
    void createFrame();
    void createCells(const std::vector<int>& ids, int columns);
    void createVeils();
    void createConfirmButton();
    void addEnds(PictureName left, double x, double y, double height);
    void addStretched(PictureName piece, const Rectangle& area);
    void growIn();

    void choose(TouchButton* button);
    void confirm();
    void cancel();
    /// Whether there was something to undo.
    bool undoChoice();
    void shrinkAway();

    Align _horizontal, _vertical;
    double _width = 0, _height = 0;
    int _initialId = 0;
    bool _isSettled = false;  // no touch counts any more
    Ref<Group> _shade;
    Ref<AvatarSelectorButton> _selected;
};

}  // namespace game
