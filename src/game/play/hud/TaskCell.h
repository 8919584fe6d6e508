#pragma once
#include "game/play/hud/HudView.h"

namespace game {

struct Goal;

/// One goal on its plate: what is asked for, and how many are still missing, or a tick.
class TaskCell : public HudView {
public:
    explicit TaskCell(const Goal& goal);

    /// A piece has landed.
    void show(const Goal& goal);
    bool isCompleted() const { return _doneSign; }
    /// Where pieces land, on the screen.
    Point getFlyEndPoint() const;

protected:
    void build() override;

private:
    void createIcon(Point place, double size);
    void bump();
    void showDoneSign();

    int _colorNum, _goalsLeft;
    Ref<Group> _icon;
    Ref<Tween> _bump;
    Ref<SmartTextField> _number;
    Ref<Node> _doneSign;
};

}  // namespace game
