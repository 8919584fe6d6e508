#pragma once
#include "engine/ui/ScrollArea.h"
#include "game/editor/palettes/PartCell.h"
#include "game/editor/palettes/ToolBox.h"
#include "game/kit/views/View.h"

namespace game {

/// All palettes, side by side along the lower edge of the screen. They are wider than that: a finger scrolls
/// them, or a button, to their other end.
class BigPanel : public View {
public:
    static constexpr double HEIGHT = 412;

    /// `y` is its upper edge.
    BigPanel(ToolBox* tools, double y) : _tools(tools), _y(y) {}

protected:
    void build() override;

private:
    void addPalette(Palette palette, std::string_view title);
    void scroll();
    void showMark();

    const Ref<ToolBox> _tools;
    double _y, _width = 0;
    Ref<ScrollArea> _strip;
    std::vector<std::pair<const Tool*, Ref<PartCell>>> _cells;
};

}  // namespace game
