/*
 * Carries what screens have in common: content, background, snow, dialogs, steps and touch lock.
 * build() only notes the path of the background, since no content exists yet; add() creates the
 * content, and from then on loadResource loads at once. step() drives dialogs, snow and registered
 * objects, in that order. destroy() empties the lists and ends what the screen has gathered, so a
 * screen isn't used again afterwards.
 */
#include "project/screen/Screen.h"

#include "engine/assets/AssetManager.h"
#include "engine/scene/Mesh.h"
#include "project/app/AppData.h"
#include "project/app/AppLayers.h"
#include "project/app/Application.h"
#include "project/app/Main.h"
#include "project/dialog/Dialog.h"
#include "project/dialog/personDialog/SavedLevelDialog.h"
#include "project/eventLogging/FireBaseLogger.h"
#include "project/managers/resources/ResourceManager.h"
#include "project/screen/gate/Gate.h"
#include "project/snow/SnowManager.h"
#include "teskFramework/interfaces/IDisposable.h"
#include "teskFramework/interfaces/IStepable.h"
#include "teskFramework/util/ImageUtil.h"
#include "teskFramework/util/StandIn.h"

namespace game {

namespace {

constexpr int TOUCH_LOCK_STEPS = 5;
constexpr int SNOWFLAKES = 90;

}  // namespace

void Screen::build() { loadResource(backgroundData().path); }

void Screen::add() {
    appData()->savedLevelEvent.addListener(on<&Screen::onLevelSaved>(this));
    createContent(appLayers()->screen);
    // The default atlas is the one that bears the screen's own name; it may be null.
    atlasDefault = getAtlas(_name);
    FireBaseLogger::logEvent("screen_added", Value::record({{"screen_name", _name}}));
}

void Screen::destroy() {
    gateUnlockedEvent.destroy();
    onDialogAdded.destroy();
    atlasDefault = nullptr;
    _back = nullptr;
    _uniqueResourcesPaths.clear();
    appLayers()->screen->removeChildren();  // also what others have put there
    // The list is emptied before the dialogs are destroyed, so code that they call back into finds
    // no half-destroyed ones in it.
    for (const auto& dialog : std::exchange(_dialogs, {})) dialog->destroy();
    const auto disposables = std::exchange(_disposables, {});
    // Last in, first out: what was added later may rest on what was added before.
    for (auto last = disposables.rbegin(); last != disposables.rend(); ++last) (*last)->dispose();
    _dialogsQueue.clear();
    // The event belongs to appData and isn't destroyed here, so the screen has to take its
    // listener back itself.
    appData()->savedLevelEvent.removeListener(on<&Screen::onLevelSaved>(this));
    if (snowManager) snowManager->destroy();
    _stepables.clear();
    View::destroy();
}

void Screen::setRemoveInProgress() {
    _isRemoveInProgress = true;
    clearDialogsQueue();
}

Ref<Gate> Screen::createGate() const { return make<Gate>(); }

void Screen::onLevelSaved() { addDialog(make<SavedLevelDialog>()); }

// ---- steps and touches

void Screen::step() {
    // Loops over copies, since a step may add or remove dialogs and stepables, which would break a
    // loop over the lists themselves.
    for (const auto& dialog : std::vector(_dialogs)) dialog->step();
    if (snowManager) snowManager->step();
    for (const auto& stepable : std::vector(_stepables))
        if (stepable) stepable->step();
    // Counts down after the others have had their step, so a lock set during a step already loses
    // one of its five here.
    if (isTouchLocked()) --_touchLockTimer;
}

void Screen::registerStepable(IStepable* stepable) {
    // Null and objects already known are ignored, so registering twice still gives one step per
    // frame.
    if (stepable && std::ranges::find(_stepables, stepable, &Weak<IStepable>::get) == _stepables.end())
        _stepables.emplace_back(stepable);
}

void Screen::unregisterStepable(IStepable* stepable) {
    std::erase_if(_stepables, [&](const auto& known) { return known.get() == stepable; });
}

void Screen::addToDisposables(IDisposable* disposable) { _disposables.emplace_back(disposable); }

// Locking again starts the count anew at five; it doesn't add up.
void Screen::lockTouch() { _touchLockTimer = TOUCH_LOCK_STEPS; }

// ---- resources and background

void Screen::loadResource(std::string_view path, AssetManager* assetManager) {
    if (path.empty()) return;
    // Content exists only after add(), so it tells whether the screen is already running or still
    // collecting paths.
    if (content()) return app()->resourceManager->loadMidScreenAsset(path, assetManager);
    if (assetManager)
        throw Error("RM: Loading with custom asset manager before screen added is not supported yet");
    _uniqueResourcesPaths.emplace_back(path);
}

BackgroundData Screen::backgroundData() const { return ResourceMapper::BACK_NORMAL; }

ResourceLoadLibrary Screen::createResourceForBack() const {
    const auto [name, path] = backgroundData();
    return {.atlasPath = path, .objectName = name};
}

void Screen::createBackGround() {
    const std::string name = backgroundData().name;
    Texture* texture = getTexture(name);
    _back = texture ? ImageUtil::createSpecImage(texture) : StandIn::forImage(name);
    _back->setSize(Main::stageWidth(), Main::stageHeight());
    content()->addChild(_back);
}

void Screen::createSnow() {
    snowManager = make<SnowManager>(SNOWFLAKES);
    addChild(snowManager);
}

Texture* Screen::getTexture(std::string_view textureName, AssetManager* assetManager) {
    return assetManager ? assetManager->texture(textureName) : nullptr;
}

Atlas* Screen::getAtlas(std::string_view atlasName, AssetManager* assetManager) {
    return assetManager ? assetManager->atlas(atlasName) : nullptr;
}

}  // namespace game
