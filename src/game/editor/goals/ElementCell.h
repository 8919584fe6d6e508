#pragma once
#include "game/board/LevelData.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/views/View.h"

namespace game {

/// One kind of piece: how many the level asks for, and whether it falls in the level, or is a goal where it
/// stands.
class ElementCell : public View {
public:
    static constexpr double PITCH = 86;

    ElementCell(LevelData& level, int kind, Point place) : _level(level), _kind(kind), _place(place) {}

    int count() const;
    bool isAvailable() const;
    EventSender<> changeCountEvent{this};

protected:
    void build() override;

private:
    bool hasCount() const;
    bool hasCheckBox() const;
    void setCount(int count);
    void switchAvailability();
    void show();

    LevelData& _level;
    int _kind;
    Point _place;
    Ref<SmartTextField> _count;
    Ref<Image> _picture;
    Ref<TouchButton> _checkBox;
};

}  // namespace game
