/*
 * Shows one page of levels as a grid of cards and carries out what is tapped on them.
 * startLoadLevels clears the grid and asks for the page, onLoaded takes the answer, createGrid
 * lays out cards and arrows, and fitIntoScreen scales the result. What a plain tap on a card does
 * depends on _mode. An arrow only sets the page number and sends onChangePageEvent, so a listener
 * has to start the next load. Input is blocked during a request until its answer comes or the view
 * is destroyed.
 */
#include "game/editor/browser/LevelsElement.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/browser/RemoveLevelDialog.h"
#include "game/editor/format/LevelChecks.h"
#include "game/editor/panel/SaveDialogs.h"
#include "game/editor/panel/SetPasswordDialog.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/editor.h"

namespace game {

namespace {

constexpr Point SLOT{360, 400};
constexpr int SLOTS = LevelsLoader::LEVELS_PER_PAGE + 2;  // with the arrows

int columnCount() { return DeviceInfo::isPhoneLong() ? 3 : 4; }

// Slots run from left to right and then down: with 4 columns, slot 5 is column 1 of row 1 and
// stands at {360, 400}.
Point placeOf(int slot) { return {slot % columnCount() * SLOT.x, slot / columnCount() * SLOT.y}; }

}  // namespace

// ---- a page

void LevelsElement::startLoadLevels() {
    _selected = nullptr;
    _cells.clear();
    _grid = free(_grid);
    // Without a name there is no account to load for. Listeners still hear a count of 0, but no
    // grid is made, not even its arrows.
    if (appData()->personName.empty()) return onLevelsLoadedEvent.dispatch(0);
    editorApp()->gameBlocker->createBlock();
    editorApp()->levelsLoader->loadPage(editorApp()->page(),
                                        tied<LoadedLevels>(on<&LevelsElement::onLoaded>(this)));
}

void LevelsElement::onLoaded(const LoadedLevels& loaded) {
    editorApp()->gameBlocker->destroyBlock();
    const bool isLost = !loaded.problem.empty();
    if (isLost) showDialog<EditorConfirmDialog>(this, loaded.problem);
    // So that there is a button to try this page again.
    const int known = std::max(_allLevelsCount, editorApp()->startLevelNumFromLevels);
    // If the first load fails while startLevelNumFromLevels is 41, listeners hear max(0, 41) = 41
    // and not 0. The count has to be set before createGrid, which reads it for the next arrow and
    // for the hint about an empty list.
    _allLevelsCount = isLost ? known : loaded.allLevelsCount;
    createGrid(loaded.levels);
    onLevelsLoadedEvent.dispatch(_allLevelsCount);
}

void LevelsElement::createGrid(const std::vector<StoredLevel>& levels) {
    const int page = editorApp()->page();
    _grid = addChild(make<Group>());
    // Slot 0 belongs to this arrow, so the cards begin at slot 1. On page 1 it is still there, but
    // dim and without an action.
    addArrow(0, -1, page > 1);
    for (int index = 0; index < std::ssize(levels); ++index) addCell(1 + index, levels[index]);
    if (_allLevelsCount == 0)
        _grid->addChild(makeTextAround({columnCount() * SLOT.x / 2, SLOT.y * 1.5},
                                       "No levels yet:\n\"New Lvl\" begins one", 60));
    // The last slot is used only when the page is full. An exact fit leaves the arrow dim: were
    // there 10 to a page and 20 levels, page 2 would compare 20 < 20.
    if (std::ssize(levels) == LevelsLoader::LEVELS_PER_PAGE)
        addArrow(SLOTS - 1, 1, page * LevelsLoader::LEVELS_PER_PAGE < _allLevelsCount);
    fitIntoScreen();
}

void LevelsElement::addArrow(int slot, int way, bool isActive) {
    const auto turnPage = [this, way] {
        editorApp()->showPage(editorApp()->page() + way);
        onChangePageEvent.dispatch();
    };
    TouchButton* arrow = _grid->addChild(ButtonUtil::createButton(
        editorArt::btn_arrow, {}, placeOf(slot) + SLOT * 0.5,
        isActive ? TouchButton::TouchFunction(on(this, turnPage)) : nullptr, editorAtlas()));
    arrow->setName(way < 0 ? "page before" : "next page");
    // One picture serves both ways: the scale is 1 for the page before and -1, a mirror image, for
    // the next.
    arrow->setScaleX(-way);
    arrow->setAlpha(isActive ? 0.8 : 0.2);
}

void LevelsElement::addCell(int slot, const StoredLevel& level) {
    LevelCell* cell = make<LevelCell>(level, placeOf(slot));
    _grid->addChild(cell->content());
    // The grid holds only the card's content, while this list keeps the card itself, to which the
    // handlers below have a bare pointer.
    _cells.emplace_back(cell);
    listen(cell->selectEvent, [this, cell] { onCellTapped(cell); });
    listen(cell->playEvent, [this, cell] { play(cell->level); });
    listen(cell->editEvent, [cell] { editorApp()->edit(cell->level); });
    listen(cell->removeEvent, [this, cell] { askBeforeRemoving(cell); });
}

/// One that came to the server in some other way may lack what a board needs.
void LevelsElement::play(const StoredLevel& level) {
    const std::vector<std::string> faults = canSaveLevel(*level.level);
    if (!faults.empty()) return void(showDialog<NoGoalsDialog>(this, faults));
    editorApp()->play(level);
}

/// Between the bar and the page buttons.
void LevelsElement::fitIntoScreen() {
    constexpr double BAR = 120, PAGES = 600, PHONE_SCALE = 1.3;
    const double top = BAR + EditorLevels::TOP_MARGIN(), height = DeviceInfo::stageHeight() - PAGES - top;
    // Measured in the grid's own coordinates, so its scale does not count yet.
    const Rectangle area = _grid->bounds(_grid);
    // Shrinks a tall grid but enlarges a low one no further than the cap: 1200 high in a room of
    // 900 gives 0.75, while 600 in 900 gives 1, or 1.3 on a long phone.
    _grid->setScale(std::min(DeviceInfo::isPhoneLong() ? PHONE_SCALE : 1, height / area.height));
    // Across, the full set of columns is centred and not the measured width, so a page with few
    // cards keeps its columns in place.
    _grid->setPosition((DeviceInfo::stageWidth() - columnCount() * SLOT.x * _grid->scale()) / 2,
                       top + (height - area.height * _grid->scale()) / 2);
}

void LevelsElement::destroy() {
    // The block belongs to the editor and would outlive this view if it went in the middle of a
    // request.
    editorApp()->gameBlocker->destroyBlock();
    View::destroy();
}

// ---- cards

void LevelsElement::onCellTapped(LevelCell* cell) {
    // Here cards are ticked independently of each other. In the other mode at most one card has
    // buttons, and a second tap on it takes them away and leaves nothing selected.
    if (_mode == EDIT_MODE_MOVE) return cell->setSelection(!cell->isSelected());
    if (_selected) _selected->destroyEditButtons();
    _selected = _selected == cell ? nullptr : cell;
    if (_selected) _selected->createEditButtons();
}

void LevelsElement::setEditMode(EditMode mode) {
    _mode = mode;
    _selected = nullptr;
    for (const auto& cell : _cells) {
        cell->destroyEditButtons();
        mode == EDIT_MODE_MOVE ? cell->createCheckBox() : cell->destroyCheckBox();
    }
}

void LevelsElement::selectAllLevels() {
    for (const auto& cell : _cells) cell->setSelection(true);
}

// They come in the order of the cards, not of the taps, and the list is empty if nothing is
// ticked.
std::vector<StoredLevel> LevelsElement::getSelectedLevels() const {
    std::vector<StoredLevel> levels;
    for (const auto& cell : _cells)
        if (cell->isSelected()) levels.push_back(cell->level);
    return levels;
}

void LevelsElement::askBeforeRemoving(const LevelCell* cell) {
    if (PersonData::isForbiddenForGuest())
        return void(showDialog<InfoDialog>(this, "You can`t remove level"));
    // Password and confirmation come one after the other. Only the id is carried along, so the
    // later steps do not depend on the card.
    const auto ask = [this, id = cell->level.level->id] {
        listen(showDialog<RemoveLevelDialog>(this)->yesSelectedEvent, [this, id] { remove(id); });
    };
    askForLevelPassword(this, appData()->personName, tied(ask));
}

void LevelsElement::remove(int levelId) {
    editorApp()->gameBlocker->createBlock();
    const auto onRemoved = [this](const std::string& problem) {
        editorApp()->gameBlocker->destroyBlock();
        // After a success the whole screen is made anew instead of mending this grid; after a
        // failure the cards stay as they were.
        if (problem.empty()) return app()->changeScreen(make<EditorLevels>());
        showDialog<EditorConfirmDialog>(this, problem);
    };
    editorApp()->dataBaseManager->removeLevelFromDB(levelId, tied<std::string>(onRemoved));
}

}  // namespace game
