/*
 * Builds the screen on which one level is edited, and takes it down again. Adding it assigns the
 * shared atlas and hides the banner at once, while board, painter and panels wait until the
 * interface has loaded. They are then built around one draft that belongs to the editor
 * application, so the level is still there after the screen has gone. Destroying undoes the steps
 * of adding.
 */
#include "game/editor/board/EditorScreen.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/goals/TaskDialog.h"
#include "game/editor/palettes/BigPanel.h"
#include "game/editor/panel/TopPanel.h"
#include "game/editor/server/EditorApplication.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/mobile/ads/AdManager.h"

namespace game {

namespace {

constexpr int ROWS = 5, COLUMNS = 7, PIECE = 4;  // that cell code has a piece on a plain floor

EditorDraft newDraft() {
    const Ref<EditingLevelData> level = make<EditingLevelData>();
    level->num = appData()->editorLevelNum;
    level->name = 1;
    level->moves = appData()->editorMoveCount;
    level->colors = {1, 2, 3, 4, 5, 6};  // with seven it couldn't be played
    level->bubble.maxOnStage = level->cookies.maxOnStage = 1;
    // Five rows of seven cells, each with code 4.
    level->tileMatrixArray.assign(ROWS, std::vector(COLUMNS, PIECE));
    return {
        .level = level, .account = appData()->personName, .levelPackId = editorApp()->selectedLevelPackId};
}

}  // namespace

std::vector<ResourceLoadLibrary> EditorScreen::getResourcesLibraryForDownload() {
    return {ResourceMapper::createCommonLibrary(), createResourceForBack(),
            ResourceMapper::createEditorLibrary()};
}

void EditorScreen::add() {
    Screen::add();
    CommonLoad::assignCommonAtlas();
    createBackGround();
    app()->ads->hideBanner();
    CommonLoad::whenUIIsLoaded(on<&EditorScreen::open>(this));
}

void EditorScreen::open() {
    // Loading may end after the screen has been left, and nothing must be built on it then.
    if (isDisposed()) return;
    // A reference, so a new draft is stored in the application itself and is found again by the
    // goals dialog and by the next visit.
    EditorDraft& draft = editorApp()->draft;
    if (!draft.level) draft = newDraft();
    const double top = DeviceInfo::safeZoneTop() + TopPanel::HEIGHT;
    const double bottom = DeviceInfo::stageHeight() - DeviceInfo::safeZoneBottom() - BigPanel::HEIGHT;

    Quad* shade =
        addChild(make<Quad>(DeviceInfo::stageWidth(), DeviceInfo::stageHeight(), EditorColors::GROUND));
    shade->setAlpha(0.72);
    // The board gets the strip between the top panel and the big panel, across the whole width.
    _board = own(make<EditorLocation>(draft.level, content(),
                                      Rectangle{0, top, DeviceInfo::stageWidth(), bottom - top}));
    _tools = make<ToolBox>();
    own(make<BoardPainter>(draft.level, _board, _tools));
    addChild(make<BigPanel>(_tools, bottom));
    listen(addChild(make<TopPanel>(draft, _board))->taskTouchedEvent,
           on<&EditorScreen::showHideTaskDialog>(this));
    // Filled once per draft: reopening one leaves the document it was first given, so later
    // changes can still be told from it.
    if (draft.kept.empty()) draft.kept = draft.document();
}

/// It is made anew each time, and so always shows what the board has brought with it.
void EditorScreen::showHideTaskDialog() {
    // The dialog may have been disposed of while this reference still holds it, hence both checks.
    if (_goals && !_goals->isDisposed())
        _goals->hide();
    else
        _goals = addChild(make<TaskDialog>(*editorApp()->draft.level));
}

void EditorScreen::destroy() {
    app()->ads->restoreBanner();
    // The board goes before the base class tears down the rest; the atlas is released last, when
    // nothing here draws from it any more.
    _board = free(_board);
    Screen::destroy();
    CommonLoad::releaseCommonAtlas();
}

}  // namespace game
