#pragma once
#include "game/kit/buttons/Pressable.h"
#include "game/kit/buttons/press/PressMotion.h"
#include "game/map/strip/LevelIconView.h"

namespace game {

/// A level on the map. Unless it is locked, a tap opens the dialog before it.
class LevelPackButton : public Pressable {
public:
    explicit LevelPackButton(int level) : levelNum(level) {}

    const int levelNum;
    LevelIconView* levelIconView() const { return _face; }

    EventSender<> opened{this};

protected:
    void build() override;

private:
    void press() override;
    void release() override {}
    void tap() override;

    Ref<LevelIconView> _face;
    PressMotion _motion;
};

}  // namespace game
