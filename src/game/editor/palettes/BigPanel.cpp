/*
 * Lays the cells of all tools out in a strip that scrolls sideways, one block for each palette,
 * and keeps the mark on the chosen cell. A tap on a cell goes only to the ToolBox, whose changed
 * event then comes back to showMark. The blocks stand one after another by way of _width, which
 * build starts and addPalette moves on.
 */
#include "game/editor/palettes/BigPanel.h"

#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr double MARGIN = 16, TOP = 50, LINE = 6, SCROLL_BUTTON = 160;
constexpr int ROWS = 4;
constexpr std::pair<Palette, std::string_view> TITLES[] = {
    {Palette::FIXED, "fixed elements"}, {Palette::BACK, "backgrounds"}, {Palette::LOCK, "locks"},
    {Palette::BOMB, "boosters"},        {Palette::GIFT, "gifts"},       {Palette::OTHER, "other elements"}};

}  // namespace

void BigPanel::build() {
    createContent(nullptr, Point{0, _y});
    const double width = DeviceInfo::stageWidth();
    addChild(make<Quad>(width, HEIGHT + DeviceInfo::safeZoneBottom(), EditorColors::GROUND));
    _strip = addChild(make<ScrollArea>(width - SCROLL_BUTTON, HEIGHT));
    _strip->setScrolls(true, false);
    _width = MARGIN;
    for (const auto& [palette, title] : TITLES) addPalette(palette, title);
    addChild(make<Quad>(width, LINE, EditorColors::LINE));
    const Rectangle button{width - SCROLL_BUTTON, 0, SCROLL_BUTTON, HEIGHT};
    addChild(
        make<EditorTextButton>(editorArt::editorBtn2, button, "Scroll", on<&BigPanel::scroll>(this), 46));
    listen(_tools->changed, on<&BigPanel::showMark>(this));
}

void BigPanel::addPalette(Palette palette, std::string_view title) {
    const double left = _width;
    int place = 0;
    for (const Tool& tool : Tool::all()) {
        if (tool.palette != palette) continue;
        // The cells fill a column of four before the next begins: place 5 is column 1, row 1, so
        // left + 88 and 50 + 88 = 138.
        const Point corner{left + place / ROWS * PartCell::PITCH, TOP + place % ROWS * PartCell::PITCH};
        PartCell* cell = _strip->content()->addChild(
            make<PartCell>(tool, corner, on(this, [this, &tool] { _tools->choose(tool); })));
        cell->setName(join(title, ' ', tool.num));
        _cells.emplace_back(&tool, cell);
        ++place;
    }
    // Rounded up to whole columns: 8 cells take (8 + 3) / 4 = 2 of them, 176 wide.
    const double width = (place + ROWS - 1) / ROWS * PartCell::PITCH;
    _strip->content()->addChild(
        makeText(title, 29, {.x = left, .y = TOP / 2 + 3, .maxWidth = width - 4, .vertical = Align::CENTER}));
    _width += width + MARGIN;
    Quad* line = _strip->content()->addChild(make<Quad>(LINE, HEIGHT, EditorColors::LINE));
    line->setX(_width - MARGIN / 2 - LINE / 2 - 2);
}

void BigPanel::showMark() {
    // Compares addresses, which works because Tool::all returns the same rows every time. With
    // nothing marked, no cell is selected.
    for (const auto& [tool, cell] : _cells) cell->setSelected(tool == _tools->marked());
}

void BigPanel::scroll() {
    constexpr double SLIDE_TIME = 0.1;
    if (_strip->isScrolling()) return;
    // With a farthest scroll of 1000, 600 slides back to 0 and 500 goes on to 1000.
    const bool isAtEnd = _strip->scrollX() > _strip->maxScrollX() / 2;
    _strip->scrollTo(isAtEnd ? 0 : _strip->maxScrollX(), 0, SLIDE_TIME);
}

}  // namespace game
