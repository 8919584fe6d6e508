/*
 * Builds a scrolling grid of page buttons whose rows are plain data until the list shows them.
 * updatePackButtons drops the old grid, cuts the page range into rows and hands them to a List,
 * whose row views make the buttons. A tap goes from the button through the row's send to
 * onPageTapped, which sets the page in the editor and then tells the listeners. The highlight of
 * the current page is worked out when a row is shown.
 */
#include "game/editor/browser/LevelPagesElement.h"

#include "engine/ui/ScrollBar.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

constexpr double PAGES_LEFT = 32, PAGES_HEIGHT = 520;
constexpr uint32_t ACTIVE = 0x244307;

/// There may be a thousand pages: only the rows that are seen have buttons.
struct Pages : Object {
    Pages(int first, int last) : first(first), last(last) {}
    int first, last;
};

double scaleOfPages() { return DeviceInfo::isPhoneLong() ? 1.2 : 1; }
int pagesInARow() { return DeviceInfo::isPhoneLong() ? 8 : 10; }

class PagesRow : public ListRow {
public:
    static constexpr double WIDTH = 140, HEIGHT = 104;

    PagesRow() : ListRow(HEIGHT * scaleOfPages()) {}

    void show(Object* row) override {
        // Buttons left from an earlier call would otherwise stay among the new ones.
        removeChildren(Then::DISPOSE);
        const auto* pages = static_cast<Pages*>(row);
        for (int page = pages->first; page <= pages->last; ++page) addPage(page, page - pages->first);
    }

private:
    void addPage(int page, int column) {
        const double scale = scaleOfPages();
        // The page travels as an int in the event's data, and onPageTapped casts it back with
        // any_cast<int>, so both sides must keep that type.
        addChild(make<EditorBorderedButton>(
                     Point{column * WIDTH * scale, 0}, std::to_string(page),
                     on(this, [this, page] { send("page", page); }),
                     BorderedButtonLook{WIDTH * scale, HEIGHT * scale, 52 * scale,
                                        page == editorApp()->page() ? ACTIVE : EditorColors::FILL}))
            ->setName(join("page ", page));
    }
};

}  // namespace

void LevelPagesElement::updatePackButtons(int totalLevelCount) {
    constexpr int SIZE = LevelsLoader::LEVELS_PER_PAGE;
    removePages();
    _pages = addChild(make<Group>());
    _pages->setPosition(PAGES_LEFT, DeviceInfo::stageHeight() - 570);
    // Rounds up, so that a last page that is partly full has a button too. Were SIZE 10, 21 levels
    // would give (21 + 9) / 10 = 3 pages, and 0 levels give none.
    const int pageCount = (totalLevelCount + SIZE - 1) / SIZE, inARow = pagesInARow();
    List::Rows rows;
    // Both ends belong to the row and the last row is cut short: 23 pages with ten in a row give 1
    // to 10, 11 to 20 and 21 to 23.
    for (int page = 1; page <= pageCount; page += inARow)
        rows.emplace_back(make<Pages>(page, std::min(page + inARow - 1, pageCount)));
    List* list = _pages->addChild(make<List>(DeviceInfo::stageWidth() - 2 * PAGES_LEFT, PAGES_HEIGHT));
    list->setScrolls(false, true);
    list->setView([] { return make<PagesRow>(); });
    list->setRows(std::move(rows));
    // Pages count from 1 and rows from 0: with ten in a row, page 10 is in row 0 and page 11 in
    // row 1.
    list->scrollToIndex((editorApp()->page() - 1) / inARow, 0);
    listen(list->rowEvent, on<&LevelPagesElement::onPageTapped>(this));
    if (pageCount > 0) addScrollBar(list);
}

void LevelPagesElement::addScrollBar(List* list) {
    constexpr double WIDTH = 40, THUMB = 60;
    Quad *track = make<Quad>(WIDTH, PAGES_HEIGHT), *thumb = make<Quad>(WIDTH, THUMB);
    track->setAlpha(0.3);
    _pages->addChild(make<ScrollBar>(list, track, thumb))
        ->setX(DeviceInfo::stageWidth() - 2 * PAGES_LEFT - WIDTH);
}

void LevelPagesElement::onPageTapped(Object*, const RowEvent& event) {
    editorApp()->showPage(std::any_cast<int>(event.data));
    onChangePageEvent.dispatch();
}

}  // namespace game
