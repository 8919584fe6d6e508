#include "game/editor/palettes/ToolBox.h"

namespace game {

void ToolBox::choose(const Tool& tool) {
    if (!isFixed(&tool))
        _active = &tool;
    else if (_active && _active->palette == Palette::OTHER)
        _active = &Tool::of(Palette::OTHER, 0);  // no rope goes on growing by mistake
    _marked = _marked == &tool ? nullptr : &tool;
    changed.dispatch();
}

}  // namespace game
