/*
 * Runs a level from its start to the dialog that ends it. add() sets up the picture, starts the
 * location and listens to its events, and the handlers answer these with dialogs. Completion stops
 * the engine, and onRemoveDialog starts it again when a dialog goes. _location is there only from
 * startGameLocation to destroy, so code that may run outside that span has to test it.
 */
#include "project/screen/LevelScreen.h"

#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/app/CommonLoad.h"
#include "project/app/GamePlayConfig.h"
#include "project/common/ftue/FTUEManager.h"
#include "project/dialog/levelEnd/LevelEndDialog.h"
#include "project/eventLogging/CommonLogger.h"
#include "project/location/GameLocation.h"
#include "project/location/TapBoard.h"
#include "project/sound/Sounds.h"
#include "teskFramework/sound/MusicManager.h"

namespace game {

std::vector<ResourceLoadLibrary> LevelScreen::getResourcesLibraryForDownload() {
    return {ResourceMapper::createCommonLibrary(), createResourceForBack(),
            ResourceMapper::createBigBoosterLibrary()};
}

void LevelScreen::add() {
    // Comes first because createBackGround needs the content that Screen::add creates.
    Screen::add();
    CommonLoad::assignCommonAtlas();
    createBackGround();
    createSnow();
    startGameLocation();
    playMusic();
    CommonLogger::logLevelStart();
}

void LevelScreen::playMusic() { app()->mus->playLoop(GamePlayS); }

void LevelScreen::startGameLocation() {
    _location = GameLocation::createInstance(_isCollectible, _isPlayFromXmasToy);
    addChild(_location->board);
    _location->completedEvent.addListener(on<&LevelScreen::onCompleted>(this));
    _location->preDefeatedEvent.addListener(on<&LevelScreen::onPreDefeat>(this));
    _location->defeatEvent.addListener(on<&LevelScreen::onDefeat>(this));
    _location->pausedEvent.addListener(on<&LevelScreen::onPaused>(this));
}

void LevelScreen::onRemoveDialog(Dialog* dialog) {
    if (_location) _location->engine->start();
    Screen::onRemoveDialog(dialog);
}

/// The board goes first: its last acts may still draw.
void LevelScreen::destroy() {
    // _location is emptied before the location is destroyed, so a dialog removed from then on
    // finds no engine to start.
    if (const auto location = std::exchange(_location, nullptr)) location->destroy();
    app()->commonAtlas = nullptr;
    app()->gameLib = nullptr;
    Screen::destroy();
}

// ---- how it ends

void LevelScreen::onCompleted() {
    // completedEvent can come again, for PreCompleteBadgesDialog sends it too. The next level is
    // kept each time, but the dialog is added once.
    keepNextLevel();
    if (_isAddedCompleteDialog) return;
    _location->engine->stop();
    showCompleteDialog();
}

void LevelScreen::keepNextLevel() {
    // With levelNum 4 it keeps level 5 as the one to offer next. Once maxDoneLevel reaches the
    // constant, nothing is kept.
    if (appData()->maxDoneLevel() < GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL)
        FTUEManager::getInstance()->saveUncompletedPreLevelData(
            PreLevelData{.levelNum = appData()->levelNum + 1, .dialogParent = PreLevelData::COMPLETE});
}

void LevelScreen::showCompleteDialog() {
    addDialog(make<CompleteDialog>());
    _isAddedCompleteDialog = true;
}

void LevelScreen::onPreDefeat() { addDialog(make<PreDefeatDialog>()); }

void LevelScreen::onDefeat() { addDialog(make<DefeatDialog>()); }

void LevelScreen::onPaused() {
    // A pause under an open dialog adds no second one.
    if (!isHaveActiveDialogs()) addDialog(make<ExitLevelDialog>());
}

}  // namespace game
