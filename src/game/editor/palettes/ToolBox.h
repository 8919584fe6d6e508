#pragma once
#include "game/editor/palettes/Tool.h"

namespace game {

/// What the designer holds in his hand. At most one cell of all palettes is marked.
class ToolBox : public Object {
public:
    /// A tap on its cell. On the marked one it takes only the mark away: the tool stays in force, unless it
    /// is a fixed piece, for those count only while they are marked.
    void choose(const Tool& tool);
    EventSender<> changed{this};

    const Tool* marked() const { return _marked; }
    /// Nothing before the first choice.
    const Tool* inForce() const { return isFixed(_marked) ? _marked : _active; }
    bool holds(Palette palette) const { return inForce() && inForce()->palette == palette; }
    bool holdsOther(int num) const { return holds(Palette::OTHER) && inForce()->num == num; }

private:
    static bool isFixed(const Tool* tool) { return tool && tool->palette == Palette::FIXED; }

    const Tool *_marked = nullptr, *_active = nullptr;
};

}  // namespace game
