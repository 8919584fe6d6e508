/*
 * Runs the screen that lists stored levels. It first asks for the level packs with input blocked,
 * then creates the list, the page buttons and the top panel, and joins them by events. Changing
 * the page, saving a level or switching the pack leads to a fresh load, whose count then rebuilds
 * the page buttons. Copying and moving share one path: check the selection and target, ask for the
 * password, confirm, save, and reopen the list on the target.
 */
#include "game/editor/browser/EditorLevels.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/editor/browser/PersonDialog.h"
#include "game/editor/panel/SetPasswordDialog.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/sound/MusicManager.h"
#include "game/mobile/ads/AdManager.h"
#include "game/names/Sounds.h"

namespace game {

double EditorLevels::TOP_MARGIN() {
    constexpr double ON_LONG_PHONES = 20;
    return DeviceInfo::safeZoneTop() + (DeviceInfo::isPhoneLong() ? ON_LONG_PHONES : 0);
}

std::vector<ResourceLoadLibrary> EditorLevels::getResourcesLibraryForDownload() {
    return {createResourceForBack(), ResourceMapper::createCommonLibrary(),
            ResourceMapper::createEditorLibrary()};
}

void EditorLevels::add() {
    constexpr uint32_t DARK_GREY = 0x303038;
    Screen::add();
    CommonLoad::assignCommonAtlas();
    createBackGround();
    _back->setColor(DARK_GREY);
    app()->mus->playLoop(MenuS);
    app()->ads->hideBanner();
    CommonLoad::whenUIIsLoaded(tied<>(on<&EditorLevels::askForPacks>(this)));
}

void EditorLevels::destroy() {
    // The screen may go while the packs are still being asked for, so the block is lifted here as
    // well as in the answer.
    editorApp()->gameBlocker->destroyBlock();
    app()->ads->restoreBanner();
    CommonLoad::releaseCommonAtlas();
    Screen::destroy();
}

/// Without the list there is still the campaign's pack.
void EditorLevels::askForPacks() {
    editorApp()->gameBlocker->createBlock();
    const auto onPacks = [this](const std::vector<LevelPackData>& packs, const std::string& problem) {
        editorApp()->gameBlocker->destroyBlock();
        // Stored before the interface is made, because pack names and columns are read from there.
        // The interface comes up even when there was a problem, which is told afterwards.
        editorApp()->levelPacksData = packs;
        createInterface();
        if (!problem.empty()) tell(problem);
    };
    editorApp()->levelsLoader->getLevelPacks(tied<std::vector<LevelPackData>, std::string>(onPacks));
}

void EditorLevels::createInterface() {
    _levelElement = addChild(make<LevelsElement>());
    _levelPages = addChild(make<LevelPagesElement>());
    _topPanelController = addChild(make<TopPanelController>());

    listen(_levelElement->onLevelsLoadedEvent, on<&EditorLevels::onLevelsLoaded>(this));
    listen(_levelElement->onChangePageEvent, on<&EditorLevels::onChangePage>(this));
    listen(_levelPages->onChangePageEvent, on<&EditorLevels::onChangePage>(this));
    // Goes straight to loading and leaves move mode on, unlike the page events, which turn it off
    // through onChangePage.
    listen(_topPanelController->startLoadLevelPackEvent, on<&EditorLevels::loadPage>(this));
    listen(_topPanelController->onSwitchPanelsEvent,
           [this] { _levelElement->setEditMode(_topPanelController->editMode()); });
    listen(_topPanelController->onSelectAllLevelsPressEvent, [this] { _levelElement->selectAllLevels(); });
    listen(_topPanelController->onCopyLevelsPressEvent, on<&EditorLevels::copySelectedLevels>(this));
    listen(_topPanelController->onMoveLevelsPressEvent, on<&EditorLevels::moveSelectedLevels>(this));
    // The page may have been read before the level was written.
    listen(appData()->savedLevelEvent, on<&EditorLevels::onChangePage>(this));
    // Comes after the listeners are in place, so that the event with the count of levels finds
    // them.
    loadPage();
    if (appData()->personName.empty()) showDialog<PersonDialog>(this);
}

// ---- pages

void EditorLevels::onChangePage() {
    _topPanelController->turnOffMoveMode();
    loadPage();
}

void EditorLevels::loadPage() {
    // The old page buttons go at once; new ones need the count that arrives with the loaded
    // levels.
    _levelPages->removePages();
    _levelElement->startLoadLevels();
}

void EditorLevels::onLevelsLoaded(Object*, int allLevelsCount) {
    _topPanelController->updateLevelPackName();
    _levelPages->updatePackButtons(allLevelsCount);
}

// ---- copying and moving

void EditorLevels::copySelectedLevels() {
    // An empty selection is let through here, so that it gets its own message from the shared
    // check.
    if (!_levelElement->getSelectedLevels().empty() &&
        _topPanelController->newUserForLevels() == PersonData::PRODUCTION_PERSON)
        return tell("Choose another account for copy");
    askBeforeSaving(true);
}

void EditorLevels::moveSelectedLevels() { askBeforeSaving(false); }

void EditorLevels::askBeforeSaving(bool areNew) {
    // The pack is an optional, so this asks whether one was chosen, not whether its number is
    // other than zero.
    const bool hasTarget =
        !_topPanelController->newUserForLevels().empty() || _topPanelController->newLevelPackID();
    if (_levelElement->getSelectedLevels().empty()) return tell("There is no levels selected");
    if (!hasTarget) return tell("No any changes in\nLevelPack or User Account");
    const std::string& user = _topPanelController->newUserForLevels();
    // The password is that of the account that will receive the levels, or of the current one if
    // just the pack changes. The confirmation opens from its callback, and saving starts from the
    // confirmation.
    askForLevelPassword(this, user.empty() ? appData()->personName : user, tied([this, areNew] {
                            showDialog<EditorConfirmDialog>(
                                this, "Are You Shure ?",
                                on(this, [this, areNew] { saveSelectedLevels(areNew); }), true);
                        }));
}

/// What the server has of them stays as it is, but for account and pack.
void EditorLevels::saveSelectedLevels(bool areNew) {
    std::vector<StoredLevel> levels = _levelElement->getSelectedLevels();
    for (StoredLevel& stored : levels) {
        // Stored levels are shared and constant, so a copy is changed and put in place of the old
        // pointer. The cards on the screen keep showing the level as it was loaded.
        LevelData level = *stored.level;
        // A copy is sent with id -1, so it doesn't carry the id of its original; a moved level
        // keeps its own.
        if (areNew) level.id = -1;
        // Without a new account each level keeps its author, and without a new pack its pack, so
        // either can be changed alone.
        if (const std::string& user = _topPanelController->newUserForLevels(); !user.empty())
            level.author = user;
        level.levelPackId = _topPanelController->newLevelPackID().value_or(level.levelPackId);
        stored.level = std::make_shared<const LevelData>(std::move(level));
    }
    editorApp()->dataBaseManager->saveManyLevelsToDB(
        std::move(levels), tied<std::vector<std::string>>(on<&EditorLevels::onAllLevelsSaved>(this)));
}

void EditorLevels::onAllLevelsSaved(const std::vector<std::string>& problems) {
    // One failure is enough to stay here with account and pack unchanged. The page is loaded
    // again, as other levels of the batch may have been saved. Two problems "a" and "b" are told
    // on two lines under the heading.
    if (!problems.empty()) {
        std::string text = "Not saved:";
        for (const std::string& problem : problems) text += '\n' + problem;
        tell(text);
        return onChangePage();
    }
    // Page, pack and account are set to where the levels went before the list is shown again, so
    // that it opens there. The account is also written to the application's data.
    editorApp()->showPage(1);
    editorApp()->selectedLevelPackId =
        _topPanelController->newLevelPackID().value_or(editorApp()->selectedLevelPackId);
    if (const std::string& user = _topPanelController->newUserForLevels(); !user.empty()) {
        appData()->personName = user;
        appData()->write();
    }
    editorApp()->showLevels();
}

}  // namespace game
