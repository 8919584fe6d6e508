#pragma once
#include "game/kit/views/View.h"

namespace game {

/// Tells, when tapped, which difficulty each colour of the cards stands for.
class LevelColorsTipElement : public View {
public:
    explicit LevelColorsTipElement(Point place) : _place(place) {}

    EventSender<> onPressEvent{this};  // before the list opens or closes
    void hidePanel() { _panel->setVisible(false); }

protected:
    void build() override;

private:
    void createPanel();

    Point _place;
    Ref<Group> _panel;
};

}  // namespace game
